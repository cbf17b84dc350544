/// <summary>Buys more room for characters.</summary>
public sealed class CharaExtensionFlow() : BoxExtensionFlow(
    Id.SYSTEM_TEXT.CHARA_MENU_EXTENSION_MAX,
    Id.SYSTEM_TEXT.CHARA_MENU_EXTENSION_CONFIRM,
    Id.CONSTANTS.CHARA_EXTENSION_PRICE,
    Id.CONSTANTS.CHARA_EXTENSION_COUNT,
    Id.CONSTANTS.MAX_CHARA_MAX)
{
    protected override bool AtLimit => UserData.Player.CharaExtensionMax;

    protected override int Capacity
    {
        get => UserData.Player.CharaHolderMax;
        set => UserData.Player.CharaHolderMax = value;
    }

    protected override void Send()
    {
        var request = new Network.ApiCharaExtension();
        WebUtility.Connect(request, _ => Apply(request.Result.chara_max, request.Result.currency));
    }
}
