/// <summary>Item shop lists (tabs).</summary>
public sealed class MasterShopList : MasterBase<MasterShopList.Items>
{
    protected override Items[] Master => MasterData.Datas.ShopList;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";
        public int sort_id, random_select, banner_id;
        public int event_id; // MasterEventSchedule id
        public int currency_type; // MasterCurrencyType id

        public int MasterId => id;
    }
}
