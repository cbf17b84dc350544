/// <summary>The popup of a set of goods.</summary>
public sealed class ItemSetDetail : GoodsDetail<ItemSetDetail>
{
    public int ItemId { get; set; } = -1;

    public static void OpenDetail(int id, Action? OnEnd, int qty = -1, Qv.Layer layer = Qv.Layer.TOP)
    {
        // Fill reads both values from the shared instance, so they are set before the popup opens.
        Instance.ItemId = id;
        Instance.Quantity = qty;
        StaticOpen(OnEnd, layer);
    }

    public override void Clear()
    {
        base.Clear();
        ItemId = -1;
    }

    protected override void Fill()
    {
        // An id without a row leaves the popup undrawn; the check must come before the indexer
        // below.
        if (!MasterData.ItemSets.ContainsKey(ItemId)) return;
        var set = MasterData.ItemSets[ItemId];
        IconUtil.SetItemSetIcon(icon_ae_!, icon_atlas_, set.icon, Quantity);
        Describe(set.name, set.text);
    }
}
