/// <summary>
/// Stands in for a sub-screen: always ready, shows nothing, and leads home when the back button shows.
/// </summary>
public class UIBaseDummy : UIBaseHome
{
    public override bool Ready => true;

    public override void UpdateUI()
    {
        if (ReturnButton is not { Visible: true, Tap: true }) return;
        Sound.Se.Play(Id.PkgSe.SE003_sys_cancel);
        ChangeSubScene(Home.SubScene.Home);
    }
}
