/// <summary>
/// The calendars of the login bonuses. Not built yet: leads home at once, since no menu shows with it, and says so to a
/// player who asked for them.
/// </summary>
public sealed class UILoginBonus : UIBaseDummy
{
    public override void UpdateUI()
    {
        if (!UserData.LoginBonus.On) PopupWrapper.OkWindow(Home.ToCome, null);
        UserData.LoginBonus.On = false;
        ChangeSubScene(Home.SubScene.Home);
    }
}
