/// <summary>The calendars of the login bonuses. Not built yet: leads home at once, since no menu shows with it.</summary>
public sealed class UILoginBonus : UIBaseDummy
{
    public override void UpdateUI()
    {
        UserData.LoginBonus.On = false;
        ChangeSubScene(Home.SubScene.Home);
    }
}
