/// <summary>Premium currency products bought in the store.</summary>
public sealed class MasterPayShop : MasterBase<MasterPayShop.Items>
{
    protected override Items[] Master => MasterData.Datas.PayShop;

    public sealed class Items : IMasterItem
    {
        public int id, sort_id, enabled;
        public string name = "", text = "";
        public string product_id = ""; // id in the store
        public Id.Atlas icon;
        public int price;
        public int limit, day_limit; // purchases allowed in all and per day
        public int buy_interval, event_id;
        public int is_sale; // 1: marked as a sale

        public int MasterId => id;

        /// <summary>How much of a kind of goods the pack holds.</summary>
        public int Amount(Id.ITEM_TYPES kind) => MasterData.PayShopItem.Values
            .Where(part => part.pay_shop_id == id && part.item_type_id == (int)kind)
            .Sum(part => part.quantity);
    }
}
