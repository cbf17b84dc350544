/// <summary>The popup of stamina.</summary>
public sealed class StaminaDetail()
    : AmountDetail<StaminaDetail>(Id.SYSTEM_TEXT.GAME_STAMINA, Id.SYSTEM_TEXT.GAME_STAMINA_TEXT)
{
    /// <summary>
    /// No master id is involved: the icon depends on Quantity alone.
    /// </summary>
    protected override void DrawIcon() => IconUtil.SetStaminaIcon(icon_ae_!, icon_atlas_, Quantity);
}
