using QvUtil;
using Layers = AeId.PresentList;

/// <summary>Presents: those that wait have a button, those that were received a date.</summary>
public sealed class ScrollPresentList : RowList<PresentData>
{
    protected override (int, eTapState)[] TapLayers { get; } =
        [(Layers.PreButton, eTapState.Tap), (Layers.ItemIconPos, eTapState.IconTap)];

    protected override (Id.Ae, int)? Icon => (Id.Ae.MaterialIconSmall192, Layers.ItemIconPos);

    protected override Goods? GoodsOf(PresentData present) =>
        present.Items is [var first, ..] ? new((Id.ITEM_TYPES)first.type, first.iid, first.qty) : null;

    protected override bool CanSelect(PresentData present) => !present.Received;

    protected override void Draw(PresentData present, Qv.AePlayer cell, Qv.Atlas atlas)
    {
        var dated = present.Received && present.Limit != DateTime.MaxValue;
        cell[Layers.ItemNameText].String = GoodsOf(present)?.Name ?? "";
        cell[Layers.GetDesText].String = present.Text;
        cell[Layers.GetDayText].String = dated ? MasterData.TextSystem[Id.SYSTEM_TEXT.PRESENT_LIST_RECV_DATE] : "";
        cell[Layers.GetYMDText].String = dated ? present.Limit.ToString("yyyy年MM月dd日 HH:mm") : "";
        cell[Layers.PreButtonText].String = MasterData.TextSystem[Id.SYSTEM_TEXT.PRESENT_LIST_BTN];
        cell.SetVisible([Layers.PreButton, Layers.PreButtonText, Layers.Wrapping], !present.Received);
    }
}
