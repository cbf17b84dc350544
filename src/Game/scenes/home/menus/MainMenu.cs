using Layers = AeId.MainMenu;

/// <summary>The footer with a tab for each area.</summary>
public sealed class MainMenu() : MenuBar(Id.Ae.MainMenu, Id.Atlas.MainMenu, 0, -200)
{
    /// <summary>The tabs.</summary>
    public enum eButtonType
    {
        None,
        Home,
        Chara,
        Foods,
        Arms,
        Shop,
        Teams,
    }

    /// <summary>Layers of a tab.</summary>
    readonly record struct ButtonData(
        eButtonType icon_type, int btn_aeid, int active_aeid, int unselect_aeid, int badge_aeid, int badge_text_aeid);

    static readonly ButtonData[] FooterButton =
    [
        new(eButtonType.Home, Layers.HomeButton, Layers.HomeButtonActive, Layers.HomeUnselectable, Layers.HomeBadge,
            Layers.HomeBadgeNumber),
        new(eButtonType.Chara, Layers.CharactorButton, Layers.CharactorButtonButtonActive, Layers.CharactorUnselectable,
            Layers.CharactorBadge, Layers.CharactorBadgeNumber),
        new(eButtonType.Foods, Layers.CookingButton, Layers.CookingButtonButtonActive, Layers.CookingUnselectable,
            Layers.CookingBadge, Layers.CookingBadgeNumber),
        new(eButtonType.Arms, Layers.ArmsButton, Layers.ArmsButtonActive, Layers.ArmsUnselectable, Layers.ArmsBadge,
            Layers.ArmsBadgeNumber),
        new(eButtonType.Shop, Layers.ShopButton, Layers.ShopButtonActive, Layers.ShopUnselectable, Layers.ShopBadge,
            Layers.ShopBadgeNumber),
        new(eButtonType.Teams, Layers.OrganizationButton, Layers.OrganizationButtonActive,
            Layers.OrganizationUnselectable, Layers.OrganizationBadge, Layers.OrganizationBadgeNumber),
    ];

    public bool TapHome => IsTapped(Layers.HomeButton);
    public bool TapChara => IsTapped(Layers.CharactorButton);
    public bool TapFoods => IsTapped(Layers.CookingButton);
    public bool TapArms => IsTapped(Layers.ArmsButton);
    public bool TapShop => IsTapped(Layers.ShopButton);
    public bool TapTeam => IsTapped(Layers.OrganizationButton);

    public override void Init()
    {
        foreach (var row in FooterButton) ResetBadge(row.badge_aeid, row.badge_text_aeid);
        FilterUpdate();
        FooterButtonActive(eButtonType.Home);
        TapActive(true);
    }

    /// <summary>Lights one tab, or none.</summary>
    public void FooterButtonActive(eButtonType active)
    {
        foreach (var row in FooterButton) ae_[row.active_aeid].Visible = row.icon_type == active;
    }

    /// <summary>Greyed tabs never answer.</summary>
    public void TapActive(bool active)
    {
        foreach (var row in FooterButton) ae_[row.btn_aeid].Active = active && !ae_[row.unselect_aeid].Visible;
    }

    /// <summary>No tab is greyed.</summary>
    public void FilterUpdate()
    {
        foreach (var row in FooterButton) ae_[row.unselect_aeid].Visible = false;
    }
}
