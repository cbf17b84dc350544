using QvUtil;
using Layers = AeId.SignUp;

/// <summary>The form for a new account: a name and, if the player likes, a birthday.</summary>
public sealed class UIUserCreate : AccountForm<UIUserCreate>
{
    /// <summary>The fields that show the birthday.</summary>
    static readonly (int Box, int Text)[] parts_ =
        [(Layers.Year, Layers.YearText), (Layers.Month, Layers.MonthText), (Layers.Day, Layers.DayText)];

    InputBirthday input_birthday_;
    bool active_birthday_;

    /// <summary>The finger came down on an open list of the picker, so it counts for nothing below.</summary>
    bool picks_;

    /// <summary>The player has confirmed the form; otherwise the player went back.</summary>
    public bool TapDecide { get; private set; }

    public string UsernameStr { get => Fields[0].Text; set => Fields[0].Text = value; }

    /// <summary>"" when the player gives none.</summary>
    public string BirthdayStr => active_birthday_ ? input_birthday_.BirthdayStr : "";

    protected override Id.PkgAe Animation => Id.PkgAe.SignUp;

    protected override (int Yes, int YesText, int No, int NoText) Buttons =>
        (Layers.YesButton, Layers.YesText, Layers.NoButton, Layers.NoText);

    public override void Init()
    {
        base.Init();
        Label(Layers.UserNameTextLabel, Id.USER_TEXT.USER_CREATE_USERNAME_LABEL);
        ae_[Layers.NameLimitText].String = string.Format(
            UserText.Get(Id.USER_TEXT.USER_CREATE_USERNAME_LIMIT), PkgConstants.Get(Id.PKG_CONSTANTS.USERNAME_LENGTH));
        Label(Layers.BarthdayTextLabel, Id.USER_TEXT.USER_CREATE_BIRTHDAY_LABEL);
        Label(Layers.CautionTxet, Id.USER_TEXT.USER_CREATE_BIRTHDAY_NOTICE);
        Label(Layers.CheckBoxTxetLabel, Id.USER_TEXT.USER_CREATE_BIRTHDAY_CHECK);
        input_birthday_ = Qv.EngineEx.Create<InputBirthday>();
        foreach (var (box, _) in parts_) ae_[box] = new AeLayerMonoEx(ae_[box]);
    }

    public override void DispIn()
    {
        base.DispIn();
        input_birthday_.Reset();
        UseBirthday(true);
        TapDecide = false;
    }

    public override void UpdateUI()
    {
        base.UpdateUI();
        ae_[Layers.YearText].Number = input_birthday_.Year;
        ae_[Layers.MonthText].Number = input_birthday_.Month;
        ae_[Layers.DayText].Number = input_birthday_.Day;
    }

    public override void Disp()
    {
        base.Disp();
        input_birthday_?.Disp(Atlas);
    }

    protected override void Choose()
    {
        if (Qv.Touch.Edge(0)) picks_ = input_birthday_.Covers(Qv.Touch.X(0), Qv.Touch.Y(0));
        if (picks_ || TryPick()) return;

        // A tap beside an open list closes it, and counts where it lands.
        if (Qv.Touch.End(0)) input_birthday_.Close();
        if (Tapped(Layers.CheckBox)) UseBirthday(!active_birthday_);
        else base.Choose();
    }

    protected override EntryField[] MakeFields() =>
        [new(ae_, Layers.UserName, Layers.UserNameText, Id.PKG_CONSTANTS.USERNAME_LENGTH, Keyboard.Default)];

    protected override void Submit()
    {
        if (UsernameStr.Length == 0) Refuse(Id.USER_TEXT.USER_CREATE_USERNAME_EMPTY);
        else Ask(Id.USER_TEXT.USER_CREATE_USERNAME_CONFIRM, Decide, UsernameStr, BirthdayStr);
    }

    void Decide()
    {
        TapDecide = true;
        Close();
    }

    /// <summary>A tap on a part of the birthday opens its list, and closes it again.</summary>
    bool TryPick() =>
        TryPick(Layers.Year, input_birthday_.YearActive, input_birthday_.OpenYear)
        || TryPick(Layers.Month, input_birthday_.MonthActive, input_birthday_.OpenMonth)
        || TryPick(Layers.Day, input_birthday_.DayActive, input_birthday_.OpenDay);

    bool TryPick(int box, bool is_open, Action<float, float> open)
    {
        if (!Tapped(box)) return false;
        if (is_open) input_birthday_.Close();
        else open(ae_[box].Centre().X, ae_[box].Y);
        return true;
    }

    void UseBirthday(bool active)
    {
        active_birthday_ = active;
        ae_[Layers.Check].Visible = !active;
        foreach (var (box, text) in parts_)
        {
            ae_[box].Active = active;
            ae_[text].Visible = active;
            ((AeLayerMonoEx)ae_[box]).IsMono = !active;
        }
    }
}
