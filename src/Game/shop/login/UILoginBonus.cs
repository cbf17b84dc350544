/// <summary>
/// The screen of home that plays the calendars of the day's first login, or opens their list when the menu asks. It
/// draws nothing itself and leads home afterwards.
/// </summary>
public sealed class UILoginBonus : UIBaseHome
{
    public enum eMode
    {
        None,
        Login,
        SubMenu,
    }

    public enum eStep
    {
        None,
        Start,
        End,
    }

    eStep step_;

    /// <summary>Calendars shown so far.</summary>
    int count_;

    public static eMode Mode { get; set; }

    public override bool Ready => true;

    public override void DispIn()
    {
        step_ = eStep.Start;
        count_ = 0;
        Mode = UserData.LoginBonus.On ? eMode.Login : eMode.SubMenu;
        UserData.LoginBonus.On = false;
        if (Mode == eMode.Login && UserData.FavoriteChara is { } chara)
            SoundUtil.VoicePlay(chara.CharaId, Id.VOICE_TYPE.LOGINBONUS);
    }

    public override void UpdateUI()
    {
        var step = step_;
        step_ = eStep.None;
        if (step == eStep.End) ChangeSubScene(Home.SubScene.Home);
        else if (step == eStep.Start && Mode == eMode.Login) ShowNext();
        else if (step == eStep.Start) LoginBonus.ListDialog.StaticOpen(() => step_ = eStep.End);
    }

    void ShowNext()
    {
        var states = UserData.LoginBonus.ResultList;
        if (count_ < states.Count)
            LoginBonus.Calendars.Open(states[count_++], withGift: true, () => step_ = eStep.Start);
        else step_ = eStep.End;
    }
}
