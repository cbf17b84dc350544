using Layers = AeId.UserSetting;

/// <summary>Asks a new player for the road to an account: a new one, or one from another device.</summary>
public sealed class UISelectCreateMenu : AccountDialog<UISelectCreateMenu>
{
    public bool TapNew { get; private set; }

    public bool TapInherit { get; private set; }

    protected override Id.PkgAe Animation => Id.PkgAe.UserSetting;

    public override void Init()
    {
        ae_[Layers.SignUpText].String = UserText.Get(Id.USER_TEXT.USER_CREATE_SELECT_SIGNUP);
        ae_[Layers.TakeOverText].String = UserText.Get(Id.USER_TEXT.USER_CREATE_SELECT_INHERIT);
        ae_[Layers.BackButtonText].String = UserText.BACK;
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
