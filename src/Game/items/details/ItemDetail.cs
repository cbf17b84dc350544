/// <summary>The popup of an item.</summary>
public sealed class ItemDetail : StackDetail<ItemDetail>
{
    public int ItemId { get => MasterId; set => MasterId = value; }

    protected override Id.ITEM_TYPES Kind => Id.ITEM_TYPES.ITEM;

    /// <summary>
    /// Looks UID up among the held items; when it is found, Fill overwrites MasterId and Quantity
    /// with this pair before it draws.
    /// </summary>
    protected override (int, int)? Held =>
        UserData.Item.GetAllowNull(UID) is { } stack ? (stack.ItemId, stack.DispQuantity) : null;

    protected override string? TextOf(int id) => MasterData.Item.Find(id)?.text;
}
