/// <summary>Goods contained in each product.</summary>
public sealed class MasterPayShopItem : MasterBase<MasterPayShopItem.Items>
{
    protected override Items[] Master => MasterData.Datas.PayShopItem;

    public sealed class Items : IMasterItem
    {
        /// <summary>
        /// MasterPayShop sums quantity over the rows that share pay_shop_id and item_type_id: rows
        /// of 100 and 20 count as 120.
        /// </summary>
        public int id, pay_shop_id, item_type_id, item_id, quantity, param_1, param_2, param_3;

        public int MasterId => id;
    }
}
