/// <summary>Goods by kind and master id, as an icon or a popup shows them. A quantity below 0 is not shown.</summary>
public readonly record struct Goods(Id.ITEM_TYPES Type, int Id, int Quantity = -1)
{
    public string Name => Type == global::Id.ITEM_TYPES.ITEM_SET && MasterData.ItemSets.ContainsKey(Id)
        ? MasterData.ItemSets[Id].name
        : GameUtil.GetItemString((int)Type, Id);
}
