using QvUtil;
using Layers = AeId.MaterialIconSmallName192;

/// <summary>A held material in the picker.</summary>
public sealed class MaterialElement : MarkedElement
{
    public MaterialElement(MaterialData stack, int consumption) : base(Layers.Plate, Layers.Select)
    {
        UID = stack.UID;
        Unselect = stack.DispQuantity < consumption;
    }

    /// <summary>Too little for one batch. It is only marked, and can still be chosen.</summary>
    public bool Unselect { get; }

    public override int ItemType => (int)Id.ITEM_TYPES.MATERIAL;

    public override void Apply(AeScrollElement cell)
    {
        base.Apply(cell);
        IconUtil.SetMaterialIcon(Ae, Atlas, UID);
        ShowMark(Select);
        Ae[Layers.Unselectable].Visible = Unselect;
    }

    protected override void ShowMark(bool chosen) => IconUtil.ShowChosen(Ae, chosen);
}
