using QvUtil;
using Layers = AeId.DialogShopList;

public sealed partial class DialogCurrencyShop
{
    /// <summary>One pack in the list.</summary>
    public sealed class PayShopElement(
        Network.ApiGetPayShopList.ResultPayShopData entry, IAP.Purchaser.ProductData product)
        : IElementBase
    {
        readonly ShopItem bought_ = new(entry);

        /// <summary>Whole minutes left when the time was drawn last; -1 once it is over.</summary>
        int last_min_;

        public int PayShopId => entry.id;

        public MasterPayShop.Items Mst => MasterData.PayShop[PayShopId];

        public string PlatformPrice => product.Price;

        public int GetPayCurrency => Mst.Amount(Id.ITEM_TYPES.PAY_CURRENCY);

        public int GetFreeCurrency => Mst.Amount(Id.ITEM_TYPES.FREE_CURRENCY);

        public int GetCurrency => GetPayCurrency + GetFreeCurrency;

        public override bool Tap => Ready && Ae[Layers.BuyButton].Tap;

        /// <summary>Until the end of the pack's event, below zero after it; null for a pack without one.</summary>
        TimeSpan? TimeLeft =>
            Mst.event_id > 0 ? MasterData.EventSchedule[Mst.event_id].Finish - GameUtil.NowTime : null;

        public override void Apply(AeScrollElement cell)
        {
            base.Apply(cell);
            if (Ae[Layers.BuyButton] is not AeLayerMonoEx)
                Ae[Layers.BuyButton] = new AeLayerMonoEx(Ae[Layers.BuyButton]);
            IconUtil.SetCurrencyShopIcon(cell.ChildAe![0], cell.ChildAtlas![0], PayShopId);
            Ae[Layers.ItemIcon160].AePlayer = cell.ChildAe[0];
            Ae[Layers.ItemNameText].String = Mst.name;
            Ae[Layers.ItemText].String = Mst.text;
            Ae[Layers.AmountText].String = GetCurrency.ToString();
            Ae[Layers.YenText].String = PlatformPrice;
            Ae[Layers.Sale].Visible = Mst.is_sale != 0;
            Ae[Layers.CountText].String =
                bought_.Left is { } left ? MasterData.TextSystem.Format(Id.SYSTEM_TEXT.CURRENCY_SHOP_LIMIT, left) : "";
            Ae[Layers.SoldOutIcon].Visible = bought_.Disable;
            ShowTime();
        }

        public override void UpdateMain()
        {
            if (Ready && TimeLeft is { } left && Minutes(left) != last_min_) ShowTime();
        }

        static int Minutes(TimeSpan left) => left < TimeSpan.Zero ? -1 : (int)left.TotalMinutes;

        void ShowTime()
        {
            var left = TimeLeft;
            var over = left < TimeSpan.Zero;
            last_min_ = Minutes(left ?? default);
            Ae[Layers.TimeText].String = left switch
            {
                null => "",
                _ when over => MasterData.TextSystem[Id.SYSTEM_TEXT.CURRENCY_SHOP_TIME_OVER],
                _ => GameUtil.GetRemainTime(left.Value),
            };
            var button = (AeLayerMonoEx)Ae[Layers.BuyButton];
            button.IsMono = over || bought_.Disable;
            button.Active = !button.IsMono;
        }
    }
}
