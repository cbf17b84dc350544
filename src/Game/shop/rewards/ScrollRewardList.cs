using Kind = Id.ITEM_TYPES;
using Layers = AeId.DialogItemList;

/// <summary>The goods that an action gave, each with its icon and its name.</summary>
public sealed class ScrollRewardList : RowList<ScrollRewardList.RecodeData>
{
    /// <summary>One row. Its quantity is what was added; -1 for things that are not stacked.</summary>
    public sealed record RecodeData(Kind ItemType, int ID, int Quantity = -1);

    protected override (int, eTapState)[] TapLayers { get; } = [(Layers.ItemIcon160, eTapState.IconTap)];

    protected override (Id.Ae, int)? Icon => (Id.Ae.MaterialIconSmall160, Layers.ItemIcon160);

    /// <summary>The rows of a record, kind after kind; paid and free currency share one.</summary>
    public static List<RecodeData> Rows(Network.Api.CommonReceiveResultData? goods) =>
    [
        .. Rows(goods?.charas, chara => new(Kind.CHARACTER, chara.cid)),
        .. Rows(goods?.arms, arms => new(Kind.ARMS, arms.aid, arms.add)),
        .. Rows(goods?.foods, food => new(Kind.FOOD, food.fid)),
        .. Rows(goods?.cards, card => new(Kind.CARD, card.cid)),
        .. Rows(goods?.materials, material => new(Kind.MATERIAL, material.mid, material.add)),
        .. Rows(goods?.sakes, sake => new(Kind.SAKE, sake.sid, sake.add)),
        .. Rows(goods?.items, item => new(Kind.ITEM, item.iid, item.add)),
        .. Rows(goods?.currency, currency => new(Kind.FREE_CURRENCY, -1, currency.add?.pay + currency.add?.free ?? 0)),
        .. Rows(goods?.credit, credit => new(Kind.CREDIT, -1, credit.add)),
        .. Rows(goods?.stamina, stamina => new(Kind.STAMINA, 0, stamina.add)),
    ];

    protected override Goods? GoodsOf(RecodeData row) => new(row.ItemType, row.ID, row.Quantity);

    protected override void Draw(RecodeData row, Qv.AePlayer cell, Qv.Atlas atlas) =>
        cell[Layers.ItemNameTextDeli].String = GameUtil.GetItemString((int)row.ItemType, row.ID);

    static IEnumerable<RecodeData> Rows<T>(T[]? records, Func<T, RecodeData> row) => (records ?? []).Select(row);
}
