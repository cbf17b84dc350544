/// <summary>Buys more room for dishes.</summary>
public sealed class FoodExtensionFlow() : BoxExtensionFlow(
    Id.SYSTEM_TEXT.FOOD_MENU_EXTENSION_MAX,
    Id.SYSTEM_TEXT.FOOD_MENU_EXTENSION_CONFIRM,
    Id.CONSTANTS.FOOD_EXTENSION_PRICE,
    Id.CONSTANTS.FOOD_EXTENSION_COUNT,
    Id.CONSTANTS.MAX_FOOD_MAX)
{
    protected override bool AtLimit => UserData.Player.FoodExtensionMax;

    protected override int Capacity
    {
        get => UserData.Player.FoodHolderMax;
        set => UserData.Player.FoodHolderMax = value;
    }

    protected override void Send()
    {
        var request = new Network.ApiFoodExtension();
        WebUtility.Connect(request, _ => Apply(request.Result.food_max, request.Result.currency));
    }
}
