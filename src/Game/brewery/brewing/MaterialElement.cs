using QvUtil;
using Layers = AeId.MaterialIconSmallName192;

/// <summary>A held material in the picker.</summary>
public sealed class MaterialElement : IElementBase
{
    public MaterialElement(MaterialData stack, int consumption)
    {
        UID = stack.UID;
        Unselect = stack.DispQuantity < consumption;
    }

    /// <summary>Too little for one batch. It is only marked, and can still be chosen.</summary>
    public bool Unselect { get; }

    public override int ItemType => (int)Id.ITEM_TYPES.MATERIAL;

    public override bool Edge => Ready && Ae[Layers.Plate].Edge;

    public override bool Tap => Ready && Ae[Layers.Plate].Tap;

    public override bool LongTap => Ready && Ae[Layers.Plate].LongTap;

    public override bool Select
    {
        set
        {
            base.Select = value;
            if (Ready) Ae[Layers.Select].Visible = value;
        }
    }

    public override void Apply(AeScrollElement cell)
    {
        base.Apply(cell);
        IconUtil.SetMaterialIcon(Ae, Atlas, UID);
        Ae[Layers.Select].Visible = Select;
        Ae[Layers.Unselectable].Visible = Unselect;
    }
}
