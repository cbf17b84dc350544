using Network;
using QvUtil;

// The player gives themselves another name, on the plate in the header.
public sealed partial class Home
{
    const int NameSize = 35;

    /// <summary>Dark on the light plate.</summary>
    static readonly Qv.ColorEx ink = new(0x4A2B3AFF);

    void EditName()
    {
        var field = AeInputField.Instance;
        field.Open(UserData.Player.UserName, header_.UserNameArea!, header_.UserNameText!,
            PkgConstants.Get(Id.PKG_CONSTANTS.USERNAME_LENGTH), font_size: NameSize);
        field.TextColor = ink;
        step_ = STEP.NAME_EDIT;
    }

    void ReadName()
    {
        var field = AeInputField.Instance;
        if (field.Done) TakeName(field.Text);
        else if (field.IsError) Resume();
    }

    void TakeName(string name)
    {
        step_ = STEP.NONE;
        if (name == "")
        {
            ShowName();
            PopupWrapper.ErrorWindow(UserText.Get(Id.USER_TEXT.USER_CREATE_INPUT_EMPTY), Resume);
            return;
        }
        var request = new ApiUserNameChange(name);
        WebUtility.Connect(request, _ =>
        {
            if (request.Result.success)
            {
                UserData.Player.UserName = name;
                Resume();
            }
            else
            {
                Sound.Se.Play(Id.PkgSe.SE004_sys_error);
                Tell(UserText.Get(Id.USER_TEXT.INPUT_TEXT_ERR));
            }
            ShowName();
        });
    }

    void ShowName() => header_.UserNameText!.String = UserData.Player.UserName;
}
