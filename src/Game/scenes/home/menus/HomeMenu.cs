using Layers = AeId.HomeMenu;

/// <summary>The four ways out of home, at the right.</summary>
public sealed class HomeMenu() : MenuBar(Id.Ae.HomeMenu, Id.Atlas.HomeMenu, 800, 0)
{
    public enum eButtonType
    {
        SakeBrewing,
        Field,
        Event,
    }

    /// <summary>Layers of a button.</summary>
    readonly record struct ButtonData(eButtonType btn_type, int btn_aeid, int badge_aeid, int badge_text_aeid);

    /// <summary>The dedication comes and goes with the event.</summary>
    static readonly ButtonData[] FooterButton =
    [
        new(eButtonType.SakeBrewing, Layers.BoardButton, Layers.BoardBadge, Layers.BoardBadgeNumber),
        new(eButtonType.Field, Layers.FieldButton, Layers.FieldBadge, Layers.FieldBadgeNumber),
        new(eButtonType.Event, Layers.EventButton, Layers.EventBadge, Layers.EventBadgeNumber),
        new(eButtonType.Event, Layers.DedicationButton, Layers.DedicationBadge, Layers.DedicationBadgeNumber),
    ];

    public bool TapField => IsTapped(Layers.FieldButton);
    public bool TapSakeBrewing => IsTapped(Layers.BoardButton);
    public bool TapEvent => IsTapped(Layers.EventButton);
    public bool TapDedication => IsTapped(Layers.DedicationButton);

    public override void Init()
    {
        foreach (var row in FooterButton) ResetBadge(row.badge_aeid, row.badge_text_aeid);
        TapActive(true);
        EventButtonVisible(true);
    }

    public override void DispIn()
    {
        base.DispIn();
        BadgeUpdate();
    }

    /// <summary>A batch may be finished at any time.</summary>
    public override void UpdateUI() => BadgeUpdate();

    /// <summary>A mark on the brewery when something there is done.</summary>
    public void BadgeUpdate()
    {
        if (Ready) ShowBadge(Layers.BoardBadge, Layers.BoardBadgeNumber, UserData.Building.CheckComplete());
    }

    public void TapActive(bool active)
    {
        foreach (var row in FooterButton) ae_[row.btn_aeid].Active = active;
    }

    public void EventButtonVisible(bool active)
    {
        foreach (var row in FooterButton)
            if (row.btn_type == eButtonType.Event) ae_[row.btn_aeid].Visible = active;
    }
}
