using QvUtil;
using Layers = AeId.ItemShopBanner;

public sealed partial class UIShopItems
{
    /// <summary>The tab of one line-up.</summary>
    public sealed class BannerElement : MarkedElement
    {
        public const float WIDTH = 400, HEIGHT = 182;

        /// <summary>The list keeps its choice by uid, so the line-up's id serves as both.</summary>
        public BannerElement(int lineUp) : base(Layers.BannerPos, Layers.BannerSelect) => UID = MasterId = lineUp;

        public override void Apply(AeScrollElement cell)
        {
            base.Apply(cell);
            ScrollShopBanner.Draw(Ae, MasterId, Select);
        }
    }
}
