/*
 * Fills the shared confirmation for buying a further building, with a single row that sets the
 * premium currency held against the price.
 */
using Layers = AeId.DialogDeckOpen;

/// <summary>Asks whether to open another building, for premium currency.</summary>
public sealed class DialogBuildingOpen : BreweryConfirm<DialogBuildingOpen>
{
    protected override (Id.SYSTEM_TEXT, Id.SYSTEM_TEXT) Captions =>
        (Id.SYSTEM_TEXT.SHOP_PURCHASE_CONFIRM_HAVE2, Id.SYSTEM_TEXT.SHOP_PURCHASE_CONFIRM_CONSUME);

    public override void DispIn()
    {
        base.DispIn();
        Label(Layers.MainText, Id.SYSTEM_TEXT.SAKE_BREWING_BUILIDING_OPEN_CONFIRM);
        // Row 1 stays hidden as Init left it. ClosedFace has already compared the currency with
        // the price before asking, so nothing is checked here.
        ShowRow(0, AtlasId.Dialog.CurrencyIcon, UserData.Player.DispCurrency, ClosedFace.Price);
        ae_[Layers.BrewPicture].Visible = false;
        ae_[Layers.DeckNamePlate].Visible = false;
        ae_[Layers.TimePlate].Visible = ae_[Layers.TimeIcon].Visible = false;
    }
}
