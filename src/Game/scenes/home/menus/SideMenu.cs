using Layers = AeId.SideMenu;

/// <summary>The round buttons at the left: menu, presents, challenges and news. Badges tell what waits.</summary>
public sealed class SideMenu() : MenuBar(Id.Ae.SideMenu, Id.Atlas.SideMenu, -200, 0)
{
    public enum eButtonType
    {
        SubMenu,
        Challenge,
        Present,
        Infomation,
    }

    /// <summary>Layers of a button.</summary>
    readonly record struct ButtonData(
        eButtonType btn_type, int btn_aeid, int unselect_aeid, int badge_aeid, int badge_text_aeid);

    static readonly ButtonData[] FooterButton =
    [
        new(eButtonType.SubMenu, Layers.SubMenuButton, Layers.SubMenuButtonUnselectable, Layers.SubMenuBadge,
            Layers.SubMenuBadgeNumber),
        new(eButtonType.Present, Layers.PresentButton, Layers.PresentButtonUnselectable, Layers.PresentBadge,
            Layers.PresentBadgeNumber),
        new(eButtonType.Challenge, Layers.ChallengeButton, Layers.ChallengeButtonUnselectable, Layers.ChallengeBadge,
            Layers.ChallengeBadgeNumber),
        new(eButtonType.Infomation, Layers.InfomationButton, Layers.InfomationButtonUnselectable,
            Layers.InfomationBadge, Layers.InfomationBadgeNumber),
    ];

    public bool TapSubMenu => IsTapped(Layers.SubMenuButton);
    public bool TapPresent => IsTapped(Layers.PresentButton);
    public bool TapChallenge => IsTapped(Layers.ChallengeButton);
    public bool TapInformation => IsTapped(Layers.InfomationButton);

    public override void Init()
    {
        foreach (var row in FooterButton) ResetBadge(row.badge_aeid, row.badge_text_aeid);
        BadgeUpdate();
        FilterUpdate();
        TapActive(true);
    }

    public override void DispIn()
    {
        base.DispIn();
        BadgeUpdate();
    }

    /// <summary>The presents that wait are counted; a challenge whose reward waits shows a mark.</summary>
    public void BadgeUpdate()
    {
        if (!Ready) return;
        var presents = UserData.Present.Values.Count(present => !present.Received);
        ShowBadge(Layers.PresentBadge, Layers.PresentBadgeNumber, presents > 0);
        ae_[Layers.PresentBadgeNumber].Number = presents;
        ShowBadge(Layers.ChallengeBadge, Layers.ChallengeBadgeNumber, ChallengeProgress.CheckAchieve());
    }

    /// <summary>Greyed buttons never answer.</summary>
    public void TapActive(bool active)
    {
        foreach (var row in FooterButton) ae_[row.btn_aeid].Active = active && !ae_[row.unselect_aeid].Visible;
    }

    /// <summary>No button is greyed.</summary>
    public void FilterUpdate()
    {
        foreach (var row in FooterButton) ae_[row.unselect_aeid].Visible = false;
    }
}
