/// <summary>Base of the four game scenes. So far a change of scene comes at once, uncovered.</summary>
public partial class GameBaseScene : Qv.BaseScene
{
    /// <summary>Named like their scenes.</summary>
    public enum GameScene
    {
        Home,
        Field,
        SakeBrewing,
        Battle,
    }

    /// <summary>Once a frame while the scene is in its main state.</summary>
    public virtual void UpdateScene() { }

    /// <summary>Once a frame.</summary>
    public virtual void DispScene() { }

    /// <summary>Each scene gives the two numbers a meaning of its own.</summary>
    public virtual void ChangeSubScene(int screen, int option) { }

    public void ChangeScene(GameScene scene, LoaderScreen.Mode mode) => ChangeScene(scene.ToString(), mode);

    public void ChangeScene(string scene, LoaderScreen.Mode mode) => GameManager.LoadScene(scene);
}
