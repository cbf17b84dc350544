/// <summary>Rarity names.</summary>
public sealed class MasterRarity : MasterBase<MasterRarity.Items>
{
    protected override Items[] Master => MasterData.Datas.Rarity;

    public new string this[int id] => base[id].name;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";

        public int MasterId => id;
    }
}
