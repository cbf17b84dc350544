using Network;
using QvUtil;

// The player gives themselves another name, on the plate in the header.
public sealed partial class Home
{
    const int NameSize = 35;

    /// <summary>Dark on the light plate.</summary>
    static readonly Qv.ColorEx ink_ = new(0x4A2B3AFF);

    /// <summary>Begins with the name that shows: a new one may still be on its way to the server.</summary>
    void EditName()
    {
        var (area, shown) = (header_.UserNameArea!, header_.UserNameText!);
        var field = AeInputField.Instance;
        field.Open(shown.String, area, shown, PkgConstants.Get(Id.PKG_CONSTANTS.USERNAME_LENGTH), font_size: NameSize);
        field.TextColor = ink_;
        step_ = STEP.NAME_EDIT;
    }

    void ReadName()
    {
        var field = AeInputField.Instance;
        if (!field.IsOver) return;
        if (field.Done) TakeName(field.Text);
        else RefuseName(Id.USER_TEXT.INPUT_TEXT_ERR);
        step_ = STEP.MAIN;
        ReadTaps();
    }

    /// <summary>The player goes on meanwhile.</summary>
    void TakeName(string name)
    {
        if (name == "")
        {
            RefuseName(Id.USER_TEXT.USER_CREATE_INPUT_EMPTY);
            return;
        }
        var request = new ApiUserNameChange(name);
        WebUtility.Connect(request, _ =>
        {
            if (request.Result.success) UserData.Player.UserName = name;
            else
            {
                Sound.Se.Play(Id.PkgSe.SE004_sys_error);
                PopupWrapper.OkWindow(UserText.Get(Id.USER_TEXT.INPUT_TEXT_ERR), null);
            }
            ShowName();
        });
    }

    void RefuseName(Id.USER_TEXT reason)
    {
        ShowName();
        PopupWrapper.ErrorWindow(UserText.Get(reason), null);
    }

    void ShowName() => header_.UserNameText!.String = UserData.Player.UserName;
}
