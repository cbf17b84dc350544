/// <summary>Asks before dishes are fused into another.</summary>
public sealed class DialogFoodsMixConfirm() : DialogFoodSpendConfirm<DialogFoodsMixConfirm>(
    Id.Ae.CookingFusionConfirm, "CookingIcon", nameof(AeId.CookingFusionConfirm.FusionConfirmText))
{
    /// <summary>Set before opening: the dish that gains.</summary>
    public long BaseUID { get; set; }

    /// <summary>
    /// Set before opening: fuses them, and runs the given action when the server has replied. The dialog stays so long.
    /// </summary>
    public Action<Action> Fuse { get; set; }

    /// <summary>The player said yes.</summary>
    public bool IsFusion => Accepted;

    protected override void Accept(Action done) => Fuse(done);

    protected override string Question =>
        MasterData.TextSystem.Format(Id.SYSTEM_TEXT.FOOD_MENU_MIX_CONFIRM, UserData.Foods[BaseUID].Name);
}
