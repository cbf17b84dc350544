/// <summary>The popup of a material.</summary>
public sealed class MaterialDetail : StackDetail<MaterialDetail>
{
    public int MaterialId { get => MasterId; set => MasterId = value; }

    protected override Id.ITEM_TYPES Kind => Id.ITEM_TYPES.MATERIAL;

    protected override (int, int)? Held =>
        UserData.Material.GetAllowNull(UID) is { } stack ? (stack.MaterialId, stack.DispQuantity) : null;

    /// <summary>
    /// Null for an id without a row, on which Fill returns before it draws the icon, the name or
    /// the text.
    /// </summary>
    protected override string? TextOf(int id) => MasterData.Material.Find(id)?.text;
}
