using QvUtil;
using Layers = AeId.SignUp;

/// <summary>The form for a new account: a name and, if the player likes, a birthday.</summary>
public sealed class UIUserCreate : AccountForm<UIUserCreate>
{
    /// <summary>A part of the birthday with the field that shows it.</summary>
    static readonly (InputBirthday.Part Part, int Box, int Text)[] parts =
    [
        (InputBirthday.Part.Year, Layers.Year, Layers.YearText),
        (InputBirthday.Part.Month, Layers.Month, Layers.MonthText),
        (InputBirthday.Part.Day, Layers.Day, Layers.DayText),
    ];

    InputBirthday input_birthday_;
    bool active_birthday_;

    /// <summary>The finger came down on an open list of the picker, so it counts for nothing below.</summary>
    bool picks_;

    /// <summary>The player has confirmed the form; otherwise the player went back.</summary>
    public bool TapDecide { get; private set; }

    public string UsernameStr => Fields[0].Text;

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
        foreach (var (_, box, _) in parts) ae_[box] = new AeLayerMonoEx(ae_[box]);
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
        foreach (var (part, _, text) in parts) ae_[text].Number = input_birthday_[part];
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
        else
            PopupWrapper.YesNoWindow(
                string.Format(UserText.Get(Id.USER_TEXT.USER_CREATE_USERNAME_CONFIRM), UsernameStr, BirthdayStr),
                null,
                Decide);
    }

    void Decide()
    {
        TapDecide = true;
        Close();
    }

    /// <summary>A tap on a part of the birthday opens its list, and closes it again.</summary>
    bool TryPick()
    {
        foreach (var (part, box, _) in parts)
        {
            if (!Tapped(box)) continue;
            if (input_birthday_.IsOpen(part)) input_birthday_.Close();
            else input_birthday_.Open(part, ae_[box].Centre().X, ae_[box].Y);
            return true;
        }
        return false;
    }

    void UseBirthday(bool active)
    {
        active_birthday_ = active;
        ae_[Layers.Check].Visible = !active;
        foreach (var (_, box, text) in parts)
        {
            ae_[box].Active = active;
            ae_[text].Visible = active;
            ((AeLayerMonoEx)ae_[box]).IsMono = !active;
        }
    }
}
