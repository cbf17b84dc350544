/// <summary>The popup of credit.</summary>
public sealed class CreditDetail()
    : AmountDetail<CreditDetail>(Id.SYSTEM_TEXT.GAME_CREDIT, Id.SYSTEM_TEXT.GAME_CREDIT_TEXT)
{
    protected override void DrawIcon() => IconUtil.SetCreditIcon(icon_ae_!, icon_atlas_, Quantity);
}
