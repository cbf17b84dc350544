/// <summary>The popup of the premium currency.</summary>
public sealed class CurrencyDetail()
    : AmountDetail<CurrencyDetail>(Id.SYSTEM_TEXT.GAME_CURRENCY, Id.SYSTEM_TEXT.GAME_CURRENCY_TEXT)
{
    protected override void DrawIcon() => IconUtil.SetCurrencyIcon(icon_ae_!, icon_atlas_, Quantity);
}
