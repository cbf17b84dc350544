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
        field.Open(screen.Build!.Name, page[Layers.DeckNamePlate], page[Layers.DeckName], longest, font_size: FontSize);
        field.TextColor = Qv.ColorEx.White;
    }

    /// <summary>Once a frame while the entry is open.</summary>
    public void Update()
    {
        var field = AeInputField.Instance;
        if (field.Done) Submit(field.Text);
        else if (field.IsError) screen.Resume();
    }

    void Submit(string name)
    {
        screen.Wait();
        if (name == "")
        {
            screen.Reload();
            PopupWrapper.ErrorWindow(UserText.Get(Id.USER_TEXT.USER_CREATE_INPUT_EMPTY), screen.Resume);
            return;
        }
        var request = new ApiBuildingNameChange(screen.Build!.UID, name);
        WebUtility.Connect(request, _ =>
        {
            if (request.Result.success)
            {
                screen.Build!.Name = name;
                screen.Resume();
                return;
            }
            Sound.Se.Play(Id.PkgSe.SE004_sys_error);
            screen.Reload();
            PopupWrapper.OkWindow(UserText.Get(Id.USER_TEXT.INPUT_TEXT_ERR), screen.Resume);
        });
    }
}
