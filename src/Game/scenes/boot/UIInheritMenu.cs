using Network;
using Layers = AeId.UserSetting;

/// <summary>The two sides of a transfer: take over an account here, or get a code for another device.</summary>
public sealed class UIInheritMenu : AccountDialog<UIInheritMenu>
{
    /// <summary>Another account has taken the place of the one that was here.</summary>
    public bool IsUserChange { get; private set; }

    protected override Id.PkgAe Animation => Id.PkgAe.UserSetting;

    public override void Load()
    {
        base.Load();
        UIInheritCreate.Instance.Atlas = UIInherit.Instance.Atlas = Atlas;
    }

    public override void Init()
    {
        Label(Layers.TakeOverText, Id.USER_TEXT.USER_CREATE_SELECT_INHERIT);
        Label(Layers.SignUpText, Id.USER_TEXT.INHERIT_SELECT_CREATE_ID);
        Label(Layers.BackButtonText, Id.USER_TEXT.BACK);
    }

    public override void DispIn()
    {
        base.DispIn();
        IsUserChange = false;
    }

    public override void UpdateUI()
    {
        if (Tapped(Layers.TakeOverButton)) UIInherit.StaticOpen(TakenOver);
        else if (Tapped(Layers.SignUpButton)) UIInheritCreate.StaticOpen(PasswordChosen);
        else if (Cancelled(Layers.BackButton)) Close();
    }

    void TakenOver()
    {
        if (UIInherit.Instance.IsCancel) return;
        IsUserChange = UIInherit.Instance.IsUserChange;
        Close();
    }

    void PasswordChosen()
    {
        if (!UIInheritCreate.Instance.TapDecide) return;
        var password = UIInheritCreate.Instance.InheritPass1Str;
        Network.System.SetUserId(UserData.UserID);
        var request = new ApiMakeTransferCode(password);
        WebUtility.Connect(request, _ => Show(request.Result.code, password));
    }

    /// <summary>The one time that the player sees both together.</summary>
    void Show(string code, string password) =>
        PopupWrapper.OkWindow(string.Format(UserText.Get(Id.USER_TEXT.INHERIT_CREATE_ID_CREATE), code, password), () =>
        {
            Engine.Preferences.Set("InheritId", code);
            SaveLoad.Data.TutorialFlag = true;
            SaveLoad.Save();
            Close();
        });
}
