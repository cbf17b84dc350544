/// <summary>Sake.</summary>
public sealed class MasterSake : MasterBase<MasterSake.Items>
{
    protected override Items[] Master => MasterData.Datas.Sake;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";
        public int sake_group; // MasterSakeGroup id
        public Id.RARITY rarity;
        public int sort_id;
        public string text = "";
        public int icon;

        public int MasterId => id;
    }
}
