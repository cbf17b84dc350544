using Layers = AeId.SubMenu;

/// <summary>
/// Base of the two menus of six tiles. They share their picture; each gives the tiles its own captions and actions.
/// </summary>
public abstract class TileDialog<T> : DialogBase<T> where T : TileDialog<T>, new()
{
    /// <summary>A tile with its caption and what a tap on it does. Earlier ones are asked first.</summary>
    protected readonly record struct Tile(int Button, int Caption, Id.SYSTEM_TEXT Text, Action Act);

    protected abstract Tile[] Tiles { get; }

    /// <summary>Taps count.</summary>
    protected abstract bool TakesTaps { get; }

    public override void Load()
    {
        base.Load();
        atlas_ = Loader.Atlas.LoadAsync(Id.Atlas.SubMenu);
        ae_ = Loader.AePlayer.LoadAsync(Id.Ae.SubMenu, atlas_);
    }

    public override void DispIn()
    {
        base.DispIn();
        foreach (var tile in Tiles) ae_[tile.Caption].String = MasterData.TextSystem[tile.Text];
    }

    public override void UpdateUI()
    {
        if (!TakesTaps) return;
        if (ae_[Layers.CloseButton].Tap)
        {
            Sound.Se.Play(Id.PkgSe.SE003_sys_cancel);
            OnClose();
            return;
        }
        foreach (var tile in Tiles)
        {
            if (!ae_[tile.Button].Tap) continue;
            Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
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
