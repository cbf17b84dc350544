using Layers = AeId.UserSetting;

/// <summary>Asks a new player for the road to an account: a new one, or one from another device.</summary>
public sealed class UISelectCreateMenu : AccountDialog<UISelectCreateMenu>
{
    public bool TapNew { get; private set; }

    public bool TapInherit { get; private set; }

    protected override Id.PkgAe Animation => Id.PkgAe.UserSetting;

    public override void Init()
    {
        Label(Layers.SignUpText, Id.USER_TEXT.USER_CREATE_SELECT_SIGNUP);
        Label(Layers.TakeOverText, Id.USER_TEXT.USER_CREATE_SELECT_INHERIT);
        Label(Layers.BackButtonText, Id.USER_TEXT.BACK);
    }

    public override void DispIn()
    {
        base.DispIn();
        TapNew = TapInherit = false;
    }

    public override void UpdateUI()
    {
        TapNew = Tapped(Layers.SignUpButton);
        TapInherit = !TapNew && Tapped(Layers.TakeOverButton);
        if (TapNew || TapInherit || Cancelled(Layers.BackButton)) Close();
    }
}
