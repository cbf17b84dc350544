/// <summary>
/// Stands in for a sub-screen: always ready, shows nothing, and leads home when the back button shows.
/// </summary>
public class UIBaseDummy : UIBaseHome
{
    public override bool Ready => true;

    public override void UpdateUI()
    {
        if (Cancelled(ReturnButton.Tap)) ChangeSubScene(Home.SubScene.Home);
    }
}
