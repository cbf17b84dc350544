/// <summary>The popup of a bonus on experience.</summary>
public sealed class ExpUpDetail()
    : AmountDetail<ExpUpDetail>(Id.SYSTEM_TEXT.GAME_EXPUP, Id.SYSTEM_TEXT.GAME_EXPUP_TEXT)
{
    protected override void DrawIcon() => IconUtil.SetExpUpIcon(icon_ae_!, icon_atlas_, Quantity);
}
