/// <summary>What every screen does when the premium currency is too little for something.</summary>
public static class CurrencyShortage
{
    /// <summary>Says so and offers the currency shop. Nothing else is bought: the player has to ask again.</summary>
    /// <param name="on_end">Runs once, after "no" or when the shop has closed.</param>
    public static void Ask(Action on_end) => PopupWrapper.YesNoWindow(
        MasterData.TextSystem[Id.SYSTEM_TEXT.GAME_CURRENCY_NOT_ENOUGH],
        on_no: on_end,
        on_yes: () => DialogCurrencyShop.StaticOpen(on_end, Qv.Layer.MAIN3));
}
