using Network;

/// <summary>
/// Gives a character a dish, or takes its dish off: the question, the request and the change of the holdings.
/// </summary>
public static class FoodEquip
{
    /// <summary>Asks first when another character wears the dish. Sends nothing when nothing would change.</summary>
    /// <param name="food">Null takes the character's dish off.</param>
    /// <param name="on_end">Runs once at the end, whether anything has changed or not.</param>
    public static void Start(CharaData chara, FoodData? food, Action on_end)
    {
        if (chara.Food?.UID == food?.UID) on_end();
        else if (food is { IsEquip: true })
        {
            var question = MasterData.TextSystem[Id.SYSTEM_TEXT.CHARA_LIST_EQUIP_EXCHANGE_CONFIRM];
            PopupWrapper.YesNoWindow(question, on_end, () => Send(chara, food, on_end));
        }
        else Send(chara, food, on_end);
    }

    static void Send(CharaData chara, FoodData? food, Action on_end) =>
        WebUtility.Connect(new ApiEquipFood(chara.UID, food == null ? [] : [food.UID]), _ =>
        {
            if (food == null) chara.FoodsRemove();
            else chara.FoodsEquip(food.UID);
            on_end();
        });
}
