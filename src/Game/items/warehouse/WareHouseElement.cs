using QvUtil;

/// <summary>A stack of materials, sake or items on a shelf of the warehouse.</summary>
public sealed class WareHouseElement : IElementBase
{
    public const float WIDTH = 192;
    public const float HEIGHT = 240;

    readonly Id.ITEM_TYPES type_;

    public WareHouseElement(long uid, Id.ITEM_TYPES type)
    {
        UID = uid;
        type_ = type;
    }

    public override int ItemType => (int)type_;

    public override bool Tap => Ready && Ae[AeId.MaterialIconSmallName192.Plate].Tap;

    public override bool LongTap => Ready && Ae[AeId.MaterialIconSmallName192.Plate].LongTap;

    public override void Apply(AeScrollElement cell)
    {
        base.Apply(cell);
        IconUtil.SetHeldIcon(Ae, Atlas, type_, UID);
    }
}
