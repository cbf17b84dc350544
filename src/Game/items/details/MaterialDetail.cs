/// <summary>The popup of a material.</summary>
public sealed class MaterialDetail : StackDetail<MaterialDetail>
{
    public int MaterialId { get => MasterId; set => MasterId = value; }

    protected override Id.ITEM_TYPES Kind => Id.ITEM_TYPES.MATERIAL;

    protected override (int, int)? Held =>
        UserData.Material.ContainsKey(UID)
            ? (UserData.Material[UID].MaterialId, UserData.Material[UID].DispQuantity)
            : null;

    protected override string? TextOf(int id) =>
        MasterData.Material.ContainsKey(id) ? MasterData.Material[id].text : null;
}
