/// <summary>Buys more room for cards.</summary>
public sealed class CardExtensionFlow() : BoxExtensionFlow(
    Id.SYSTEM_TEXT.CARD_MENU_EXTENSION_MAX,
    Id.SYSTEM_TEXT.CARD_MENU_EXTENSION_CONFIRM,
    Id.CONSTANTS.CARD_EXTENSION_PRICE,
    Id.CONSTANTS.CARD_EXTENSION_COUNT,
    Id.CONSTANTS.CARD_MAX_LIMIT)
{
    protected override bool AtLimit => UserData.Player.CardExtensionMax;

    protected override int Capacity
    {
        get => UserData.Player.CardHolderMax;
        set => UserData.Player.CardHolderMax = value;
    }

    protected override void Send()
    {
        var request = new Network.ApiCardExtension();
        WebUtility.Connect(request, _ => Apply(request.Result.card_max, request.Result.currency));
    }
}
