using Layers = AeId.SubMenu;

/// <summary>
/// Base of the two menus of six tiles. They share their picture; each gives the tiles its own captions and actions.
/// </summary>
public abstract class TileDialog<T> : DialogBase<T> where T : TileDialog<T>, new()
{
    /// <summary>A tile with its caption and what a tap on it does. Earlier ones are asked first.</summary>
    protected readonly record struct Tile(int Button, int Caption, Id.SYSTEM_TEXT Text, Action Act);

    protected abstract Id.SYSTEM_TEXT Heading { get; }

    protected abstract Tile[] Tiles { get; }

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.SubMenu, Id.Atlas.SubMenu);
    }

    public override void DispIn()
    {
        base.DispIn();
        Label(Layers.TitleText, Heading);
        foreach (var tile in Tiles) Label(tile.Caption, tile.Text);
    }

    public override void UpdateUI()
    {
        if (Cancelled(Layers.CloseButton))
        {
            OnClose();
            return;
        }
        foreach (var tile in Tiles)
        {
            if (!Tapped(tile.Button)) continue;
            tile.Act();
            return;
        }
    }

    /// <summary>The close button was tapped.</summary>
    protected abstract void OnClose();

    /// <summary>A page with the tile's own words as its title.</summary>
    protected static void OpenPage(Id.SYSTEM_TEXT path, Id.SYSTEM_TEXT title) =>
        DialogWebView.OpenWebView(MasterData.TextSystem[path], MasterData.TextSystem[title], null);
}
