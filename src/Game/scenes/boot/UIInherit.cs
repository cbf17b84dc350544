using Network;
using Layers = AeId.TakeOver;

/// <summary>Takes over an account with a transfer code and its password.</summary>
public sealed class UIInherit : AccountForm<UIInherit>
{
    /// <summary>The player went back.</summary>
    public bool IsCancel => TapBack;

    /// <summary>The account is on this device now.</summary>
    public bool IsUserChange { get; private set; }

    /// <summary>A code has narrow letters only, but a Japanese input method may have made them wide.</summary>
    public string InheritIdStr =>
        string.Concat(Fields[0].Text.Select(static c => c is >= '！' and <= '～' ? (char)(c - '！' + '!') : c));

    public string InheritPassStr => Fields[1].Text;

    protected override Id.PkgAe Animation => Id.PkgAe.TakeOver;

    protected override (int Yes, int YesText, int No, int NoText) Buttons =>
        (Layers.YesButton, Layers.YesText, Layers.NoButton, Layers.NoText);

    public override void Init()
    {
        base.Init();
        Label(Layers.UserIdTextLabel, Id.USER_TEXT.USER_CREATE_INHERIT_ID);
        Label(Layers.PasswordTextLabel, Id.USER_TEXT.USER_CREATE_INHERIT_PASS);
    }

    public override void DispIn()
    {
        base.DispIn();
        IsUserChange = false;
    }

    protected override EntryField[] MakeFields() =>
    [
        new(ae_, Layers.UserId, Layers.UserIdText, Id.PKG_CONSTANTS.INHERIT_ID_LENGTH),
        new(ae_, Layers.Password, Layers.PasswordText, Id.PKG_CONSTANTS.INHERIT_PASS_LENGTH, secret: true),
    ];

    /// <summary>The player sees whose account it is before it is taken over.</summary>
    protected override void Submit()
    {
        if (InheritIdStr.Length == 0 || InheritPassStr.Length == 0)
        {
            Refuse(Id.USER_TEXT.USER_CREATE_INPUT_EMPTY);
            return;
        }
        Waits = true;
        var request = new ApiUserTransferCheck(InheritIdStr, InheritPassStr);
        WebUtility.Connect(request, _ => Checked(request.Result));
    }

    void Checked(ApiUserTransferCheck.ResultData account)
    {
        Waits = false;
        if (account.success) Ask(Id.USER_TEXT.USER_CREATE_INHERIT_CONFIRM, Transfer, account.name);
        else Refuse(Id.USER_TEXT.USER_CREATE_INHERIT_USER_NOTFOUND, () => Fields[1].Text = "");
    }

    void Transfer()
    {
        Waits = true;
        var request = new ApiUserTransfer(InheritIdStr, InheritPassStr);
        WebUtility.Connect(request, _ => UserData.SetUserID(request.Result.hash, Taken));
    }

    void Taken()
    {
        IsUserChange = true;
        Engine.Preferences.Set("InheritId", "");
        Engine.Storage.Try(Engine.Preferences.Flush);
        Close();
    }
}
