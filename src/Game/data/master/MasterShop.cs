/// <summary>Item shop rows.</summary>
public sealed class MasterShop : MasterBase<MasterShop.Items>
{
    protected override Items[] Master => MasterData.Datas.Shop;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";
        public int sort_id, enabled, shop_list_id;
        public Id.CURRENCY_TYPE type;
        public int price;
        public int limit, day_limit; // purchases allowed in all and per day, 0 for any number
        public int is_sale; // 1: marked as a sale
        public int event_id, weight;
        public Id.ITEM_TYPES item_type_id;
        public int item_id, quantity, param_1, param_2, param_3;

        public int MasterId => id;
    }
}
