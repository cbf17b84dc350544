/// <summary>Bands of individual values (what one character has beyond another of its kind) by rarity.</summary>
public sealed class MasterIdvValue : MasterBase<MasterIdvValue.Items>
{
    protected override Items[] Master => MasterData.Datas.IndividualValueTables;

    /// <summary>The rarity of a sum of individual values.</summary>
    public Id.RARITY CheckRarity(int idv_sum)
    {
        foreach (var row in ById) if (row.status_line >= idv_sum) return row.rarity;
        return Id.RARITY.RARE_5;
    }

    /// <summary>The highest individual value of the rarity, or of the next one that the table has.</summary>
    public int GetStatusMax(Id.RARITY rarity)
    {
        foreach (var row in Values) if (row.rarity >= rarity) return row.max;
        return rarity > Id.RARITY.RARE_5
            ? GetStatusMax(Id.RARITY.RARE_5)
            : Values.Select(row => row.max).DefaultIfEmpty().Max();
    }

    public sealed class Items : IMasterItem
    {
        public int id;
        public Id.RARITY rarity;
        public int min, max; // individual values of the band
        public int status_line; // highest sum of the four values that still falls into the band
        public float exp_mag; // experience as a fusion material

        public int MasterId => id;
    }
}
