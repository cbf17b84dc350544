/*
 * Renames the shown building through an input field laid over its name plate. Open starts the
 * entry, and the caller then polls Update each frame until it returns true. A finished text goes
 * to the server through Submit, and the local name changes only when the server accepts it.
 * Otherwise the screen is reloaded and a message appears.
 */
using Network;
using QvUtil;
using Layers = AeId.SakeBreweryDeck;

/// <summary>The player gives the shown building another name, on its name plate.</summary>
public sealed class BuildingNameEntry(UIBrewingBuilding screen)
{
    const int FontSize = 35;

    public void Open()
    {
        var page = screen.Page.Ae;
        var longest = MasterData.Constants[Id.CONSTANTS.DECK_NAME_MAX];
        var field = AeInputField.Instance;
        field.Open(
            page[Layers.DeckName].String, page[Layers.DeckNamePlate], page[Layers.DeckName], longest,
            font_size: FontSize);
        field.TextColor = Qv.ColorEx.White;
    }

    /// <summary>Once a frame while the entry is open; true when it has ended.</summary>
    public bool Update()
    {
        var field = AeInputField.Instance;
        if (!field.IsOver) return false;
        // The field can be over without being done; that counts as a bad input and nothing is
        // sent.
        if (field.Done) Submit(field.Text);
        else Refuse(Id.USER_TEXT.INPUT_TEXT_ERR);
        return true;
    }

    /// <summary>The player goes on meanwhile.</summary>
    void Submit(string name)
    {
        if (name == "")
        {
            Refuse(Id.USER_TEXT.USER_CREATE_INPUT_EMPTY);
            return;
        }
        // Held in a local, so the reply renames this building even if the player has turned to
        // another page by then. Build must not be null here, so the entry belongs to opened
        // buildings only.
        var building = screen.Build!;
        var request = new ApiBuildingNameChange(building.UID, name);
        WebUtility.Connect(request, _ =>
        {
            if (request.Result.success)
            {
                building.Name = name;
                return;
            }
            Sound.Se.Play(Id.PkgSe.SE004_sys_error);
            screen.Reload();
            PopupWrapper.OkWindow(UserText.Get(Id.USER_TEXT.INPUT_TEXT_ERR), null);
        });
    }

    void Refuse(Id.USER_TEXT reason)
    {
        screen.Reload();
        PopupWrapper.ErrorWindow(UserText.Get(reason), null);
    }
}
