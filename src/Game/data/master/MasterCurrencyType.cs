/// <summary>The goods that serve as currency in the item shops.</summary>
public sealed class MasterCurrencyType : MasterBase<MasterCurrencyType.Items>
{
    protected override Items[] Master => MasterData.Datas.CurrencyType;

    public sealed class Items : IMasterItem
    {
        public int id; // named by MasterShopList.currency_type
        public Id.ITEM_TYPES item_type_id;
        public int item_id;

        public int MasterId => id;
    }
}
