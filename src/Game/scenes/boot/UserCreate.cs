using Engine;
using Network;

/// <summary>The way to a first account: a choice, then the form for a new one or the transfer of an old one.</summary>
public sealed class UserCreate : Component
{
    enum State
    {
        None,
        End,
    }

    State state_;

    /// <summary>There is an account now.</summary>
    public bool Done { get; private set; }

    /// <summary>The player went back to the title.</summary>
    public bool Cancel { get; private set; }

    public static UserCreate Create() => Qv.EngineEx.Create<UserCreate>();

    /// <summary>Readies the dialogs, so that they open without a wait.</summary>
    public void Load(Qv.Atlas atlas)
    {
        UISelectCreateMenu.Instance.Atlas = UIUserCreate.Instance.Atlas = UIInherit.Instance.Atlas = atlas;
        UISelectCreateMenu.Instance.Load();
        UIUserCreate.Instance.Load();
        UIInherit.Instance.Load();
    }

    public void Open()
    {
        Done = Cancel = false;
        state_ = State.None;
        UISelectCreateMenu.StaticOpen(Chosen);
    }

    /// <summary>Once a frame while the title waits.</summary>
    public void UpdateMain()
    {
        if (state_ != State.End) return;
        Done = true;
        state_ = State.None;
    }

    void Chosen()
    {
        if (UISelectCreateMenu.Instance.TapNew) OpenForm();
        else if (UISelectCreateMenu.Instance.TapInherit) UIInherit.StaticOpen(TakenOver);
        else Cancel = true;
    }

    void OpenForm()
    {
        Log.Reached("Sign-up form");
        UIUserCreate.StaticOpen(Filled);
    }

    void Filled()
    {
        var form = UIUserCreate.Instance;
        if (!form.TapDecide)
        {
            Open();
            return;
        }
        var request = new ApiCreate(form.UsernameStr, form.BirthdayStr);
        WebUtility.Connect(request, _ => Answered(request.Result));
    }

    void Answered(ApiCreate.ResultData result)
    {
        if (result.success) UserData.SetUserID(result.hash, () => state_ = State.End);
        else PopupWrapper.ErrorWindow(UserText.Get(Id.USER_TEXT.INPUT_TEXT_ERR), () => UIUserCreate.StaticOpen(Filled));
    }

    void TakenOver()
    {
        if (UIInherit.Instance.IsCancel) Open();
        else state_ = State.End;
    }
}
