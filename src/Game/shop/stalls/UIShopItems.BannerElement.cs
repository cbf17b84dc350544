using QvUtil;
using Layers = AeId.ItemShopBanner;

public sealed partial class UIShopItems
{
    /// <summary>The tab of one line-up.</summary>
    public sealed class BannerElement : IElementBase
    {
        public const float WIDTH = 400, HEIGHT = 182;

        /// <summary>The list keeps its choice by uid, so the line-up's id serves as both.</summary>
        public BannerElement(int lineUp) => UID = MasterId = lineUp;

        public override bool Tap => Ready && Ae[Layers.BannerPos].Tap;

        public override bool Select
        {
            get => base.Select;
            set
            {
                base.Select = value;
                if (Ready) Ae[Layers.BannerSelect].Visible = value;
            }
        }

        public override void Apply(AeScrollElement cell)
        {
            base.Apply(cell);
            ScrollShopBanner.Draw(Ae, MasterId, Select);
        }
    }
}
