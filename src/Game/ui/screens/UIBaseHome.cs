/// <summary>A sub-screen of the home scene, with links to what it shares with the others.</summary>
public class UIBaseHome : UIBaseInOut
{
    Home home_;
    UIHomeCharacter home_chara_;
    UIReturnButton return_button_;

    /// <summary>The camera of lists and text fields.</summary>
    public Engine.Camera? UiCamera { get; set; }

    public Home HomeInst => home_;

    public UIHomeCharacter HomeCharacter => home_chara_;

    public override UIReturnButton ReturnButton => return_button_;

    /// <summary>Links the screen to the home scene, which calls it once.</summary>
    public void InitHome(Home home, UIHomeCharacter chara, UIReturnButton return_button, Engine.Camera? cam)
    {
        home_ = home;
        home_chara_ = chara;
        return_button_ = return_button;
        UiCamera = cam;
    }

    public void ChangeSubScene(Home.SubScene sub_scene) =>
        home_.ChangeSubSceneHome(sub_scene, MainMenu.eButtonType.None);

    public void SetMenuVisibleMode(Home.MenuVisibleMode mode) => home_.SetMenuVisibleMode(mode);
}
