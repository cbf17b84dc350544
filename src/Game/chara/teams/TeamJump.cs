using QvUtil;

/// <summary>
/// Leads from a picker of the team editor to a screen of home, whether home or the field hosts the editor.
/// </summary>
public static class TeamJump
{
    public static void To(Home.SubScene screen)
    {
        var scene = Qv.SceneManager.BaseScene;
        if (scene is Home home)
        {
            home.ChangeSubSceneHome(screen, MainMenu.eButtonType.Teams);
            return;
        }
        Home.StartSubScene = screen;
        scene.ChangeScene(GameBaseScene.GameScene.Home);
    }
}
