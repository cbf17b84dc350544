/// <summary>
/// Base of the four game scenes: parts a frame into logic and drawing, and knows the one road to another scene.
/// </summary>
public class GameBaseScene : Qv.BaseScene
{
    public enum BaseState
    {
        None,
        Main,
        FadeOut,
    }

    /// <summary>Named like their scenes.</summary>
    public enum GameScene
    {
        Home,
        Field,
        SakeBrewing,
        Battle,
    }

    /// <summary>Seconds in which the screen is covered and the voices fall silent.</summary>
    const float Cover = .5f;

    BaseState base_state_ = BaseState.Main;
    string next_scene_ = "";

    /// <summary>The next scene is on its way: this one goes on drawing, but neither steps nor takes taps.</summary>
    public bool IsLeaving => base_state_ != BaseState.Main;

    public override bool Listens => !IsLeaving;

    /// <summary>
    /// The middle of 600 x 96 units where nothing is read or tapped now; null when there is no such place.
    /// </summary>
    public virtual System.Numerics.Vector2? NoticePlace => null;

    /// <summary>The steps of the scene and of its screens, once a frame until it is left.</summary>
    public virtual void UpdateScene() { }

    /// <summary>Only draws, also while the scene is being left.</summary>
    public virtual void DispScene() { }

    /// <summary>Switches the sub-screen; each scene gives the two numbers a meaning of its own.</summary>
    public virtual void ChangeSubScene(int param1, int param2) { }

    public override void UpdateMain()
    {
        // A fight doesn't wait for requests; it follows the clock when it has ended.
        if (!IsLeaving && this is not Battle && !Network.System.Active) CallApi.FollowClock();
        if (base_state_ == BaseState.FadeOut && !IsBusy) Leave();

        if (!IsLeaving) UpdateScene();
        DispScene();
    }

    public void ChangeScene(GameScene scene, LoaderScreen.Mode mode) => ChangeScene(scene.ToString(), mode);

    /// <summary>
    /// Covers the screen; the scene follows as soon as nothing is on its way any more. A name that no scene has changes
    /// nothing: it may come from a banner.
    /// </summary>
    public void ChangeScene(string scene, LoaderScreen.Mode mode)
    {
        if (!GameManager.Exists(scene))
        {
            Engine.Log.Error($"there is no scene \"{scene}\"");
            return;
        }
        next_scene_ = scene;
        LoaderScreen.Out(mode, Cover);
        base_state_ = BaseState.FadeOut;
    }

    /// <summary>A message, a dialog or a story keeps the touches to itself.</summary>
    protected static bool IsCovered => Popup.System.Active || GameDialog.Active || !Script.Player.ProcEnable;

    static bool IsBusy => Network.System.Active || Loader.System.Loading || LoaderScreen.IsBusy;

    void Leave()
    {
        PopupWrapper.Clear();
        Sound.Voice.Stop(Cover);
        GameManager.LoadScene(next_scene_);
        base_state_ = BaseState.None;
    }
}
