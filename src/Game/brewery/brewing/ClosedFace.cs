using Network;

/// <summary>A building that is not opened yet: the player buys it for premium currency.</summary>
public sealed class ClosedFace(UIBrewingBuilding screen) : BuildingFace(screen)
{
    public static int Price => MasterData.Constants[Id.CONSTANTS.BUILDING_EXTENSION_PRICE];

    public override void Update()
    {
        if (!UIBase.Tapped(Screen.TapOpen)) return;
        if (UserData.Player.Currency < Price) CurrencyShortage.Ask(Screen.Reload);
        else DialogBuildingOpen.Ask(OpenBuilding);
    }

    void OpenBuilding()
    {
        var request = new ApiBuildingOpen();
        WebUtility.Connect(request, _ =>
        {
            UserData.Building.SetData(request.Result.building);
            UserData.Player.SetCurrency(request.Result.currency);

            // The server opens the next number, which need not be the page that was tapped.
            if (request.Result.building is { } opened) Screen.TurnTo(opened.num);
            else Screen.Reload();
        });
    }
}
