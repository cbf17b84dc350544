using Layers = AeId.GeneralDetail;

/// <summary>Base of the popups that show no more than an icon with its count, a name and a description.</summary>
public abstract class GoodsDetail<T> : DetailPopup<T> where T : GoodsDetail<T>, new()
{
    /// <summary>The count on the icon; -1 for none.</summary>
    public int Quantity { get; set; } = -1;

    protected override (Id.Ae, int) Frame => (Id.Ae.GeneralDetail, Layers.CloseButton);

    protected override (Id.Ae, int)? Icon => (Id.Ae.MaterialIcon, Layers.ItemIcon240);

    public override void Init()
    {
        base.Init();
        ae_[Layers.TransitionButton].Visible = false;
    }

    public override void Clear()
    {
        base.Clear();
        Quantity = -1;
        Describe("", "");
    }

    protected void Describe(string name, string text)
    {
        ae_[Layers.ItemNameText].String = name;
        ae_[Layers.ItemText].String = text;
    }
}
