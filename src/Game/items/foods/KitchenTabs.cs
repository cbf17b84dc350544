using Layers = AeId.CookingList;

/// <summary>The strip of tabs above the three screens of the kitchen: list, cook and sell.</summary>
public sealed class KitchenTabs
{
    static readonly (Home.SubScene Screen, string Button, string Label, Id.SYSTEM_TEXT Text)[] tabs_ =
    [
        (Home.SubScene.FoodsList, nameof(Layers.ListButton), nameof(Layers.ListTabButtonText),
            Id.SYSTEM_TEXT.FOOD_MENU_TAB1),
        (Home.SubScene.FoodsCreate, nameof(Layers.BuildButton), nameof(Layers.BuildTabButtonText),
            Id.SYSTEM_TEXT.FOOD_MENU_TAB2),
        (Home.SubScene.FoodsSell, nameof(Layers.ReleaseButton), nameof(Layers.ReleaseTabButtonText),
            Id.SYSTEM_TEXT.FOOD_MENU_TAB3),
    ];

    readonly UIBaseHome screen_;

    /// <summary>Writes the captions and lights the screen's own tab, which takes no taps.</summary>
    public KitchenTabs(UIBaseHome screen, Qv.Atlas atlas, Home.SubScene own)
    {
        screen_ = screen;
        foreach (var tab in tabs_)
        {
            screen.Ae[tab.Label].String = MasterData.TextSystem[tab.Text];
            if (tab.Screen != own) continue;
            screen.Ae[tab.Button].Texture = atlas[AtlasId.CookingScene.TabButtonOn];
            screen.Ae[tab.Button].Active = false;
        }
    }

    /// <summary>Switches to the screen of a tapped tab, without a question; true in that frame.</summary>
    public bool Update()
    {
        foreach (var tab in tabs_)
        {
            if (!screen_.Ae[tab.Button].Tap) continue;
            Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
            screen_.ChangeSubScene(tab.Screen);
            return true;
        }
        return false;
    }
}
