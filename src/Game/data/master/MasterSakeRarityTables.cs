/// <summary>Brew prices by total rarity.</summary>
public sealed class MasterSakeRarityTables : MasterBase<MasterSakeRarityTables.Items>
{
    protected override Items[] Master => MasterData.Datas.SakeRarityTables;

    /// <summary>
    /// The price of a brew of that total rarity: 0 below the first row, that of the last row where the table has a gap.
    /// </summary>
    public int GetMakePrice(int rarity)
    {
        if (Count == 0 || rarity < ById[0].total_rarity) return 0;
        return (First(rarity, static (row, total) => row.total_rarity == total) ?? ById[^1]).make_price;
    }

    public sealed class Items : IMasterItem
    {
        public int id, total_rarity;
        public int make_price; // of a brew of that total

        public int MasterId => id;
    }
}
