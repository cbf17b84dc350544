using Layers = AeId.ArmsDetail;

/// <summary>The popup of a kind of arms, with the cells that they hit.</summary>
public sealed class ArmsDetail : DetailPopup<ArmsDetail>
{
    public int ArmsID { get; set; } = -1;

    /// <summary>The count on the icon; -1 for none.</summary>
    public int Quantity { get; set; } = -1;

    protected override (Id.Ae, int) Frame => (Id.Ae.ArmsDetail, Layers.CloseButton);

    protected override (Id.Ae, int)? Icon => (Id.Ae.MaterialIcon, Layers.ArmsIcon240);

    public static void OpenDetail(int id, Action? OnEnd, int qty = -1, Qv.Layer layer = Qv.Layer.TOP)
    {
        Instance.ArmsID = id;
        Instance.Quantity = qty;
        StaticOpen(OnEnd, layer);
    }

    public override void Disp() => DispAsDialog();

    public override void Clear()
    {
        base.Clear();
        ArmsID = Quantity = -1;
    }

    protected override void Fill()
    {
        var arms = MasterData.Arms[ArmsID];
        IconUtil.SetArmsIcon(icon_ae_!, icon_atlas_, ArmsID, Quantity);
        ae_[Layers.ArmsNameText].String = arms.name;
        ae_[Layers.BorderCardText].String = arms.text;
        Label(Layers.RangeCaption, Id.SYSTEM_TEXT.ARMS_DETAIL_RANGE);
        ShowPicture(Layers.ArmsRangePos, ResourcePath.RangeTexPath((int)arms.range_type));
    }
}
