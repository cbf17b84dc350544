using Engine;
using Network;
using QvUtil;

// From one screen to the next, and what of the frame shows with it.
public sealed partial class Home
{
    /// <summary>
    /// Switches to a screen and lights the tab, or with None the screen's own. While another one still goes or comes,
    /// this one follows it. A name without a screen changes nothing: it may come from a banner.
    /// </summary>
    public void ChangeSubSceneHome(SubScene sub_scene, MainMenu.eButtonType tab)
    {
        if (sub_scene == next_) return;
        if (!scene_infos_.TryGetValue(sub_scene, out var next))
        {
            Log.Error($"home has no screen {sub_scene}");
            return;
        }
        next_ = sub_scene;
        main_menu_.FooterButtonActive(tab == MainMenu.eButtonType.None ? next.ButtonType : tab);
        ui_bg_.Change(sub_scene);
        if (step_ != STEP.TRANSITION) CloseScreen();
    }

    /// <summary>Asks first when the shown screen holds an unfinished choice.</summary>
    public void ChangeSubSceneHome(SubScene sub_scene, Action? no, Action? yes, MainMenu.eButtonType tab)
    {
        if (sub_scene == next_) return;
        if (!ChangeSubSceneConfirmation)
        {
            Leave();
            return;
        }
        var question = MasterData.TextSystem[Id.SYSTEM_TEXT.HOME_CHANGE_SUBSCENE_CONFIRM_COMMON];
        PopupWrapper.YesNoWindow(question, no, () =>
        {
            yes?.Invoke();
            Leave();
        });

        void Leave()
        {
            ChangeSubSceneHome(sub_scene, tab);
            ChangeSubSceneConfirmation = false;
        }
    }

    public override void ChangeSubScene(int param1, int param2) =>
        ChangeSubSceneHome((SubScene)param1, (MainMenu.eButtonType)param2);

    public void SetMenuVisibleMode(MenuVisibleMode mode)
    {
        var on = mode != MenuVisibleMode.AllOff;
        main_menu_.Visible = ticker_.Visible = header_.Visible = on;
        side_menu_.Visible = on && mode != MenuVisibleMode.SideOff;
        home_menu_.Visible = on && mode != MenuVisibleMode.HomeOff;
    }

    /// <summary>Whether the buttons of the frame answer.</summary>
    public void SetTapActive(bool active)
    {
        main_menu_.TapActive(active);
        side_menu_.TapActive(active);
        home_menu_.TapActive(active);
    }

    public void ApplyDispCharacter(bool active) => ui_home_chara_.Visible = active;

    /// <summary>The tutorial is over: logs in anew and begins with a fresh home.</summary>
    public static void TutorialFullInstall()
    {
        UserData.Tutorial.Complete((int)Id.TUTORIAL_FLAGS.FIRST_END);
        var login = new ApiLogin(UserData.UserID);
        WebUtility.Connect(login, _ =>
        {
            UserData.Player.SetData(login.Result);
            ResetTime();
        });
        // Events open with the end of the tutorial.
        CallApi.GetOpenedQuest(null);
        CallApi.GetPresentList(() => Qv.SceneManager.BaseScene.ChangeScene(nameof(GameScene.Home)));
    }

    /// <summary>Waits for the installer, then begins the game anew.</summary>
    public static global::System.Collections.IEnumerator TutorialiOSReset()
    {
        while (Qvam.Installer.Installing)
        {
            Icon.Active = true;
            yield return null;
        }
        Icon.Active = false;
        Qv.SceneManager.BaseScene.ChangeScene("Restart");
    }

    /// <summary>The tabs go on answering meanwhile: they stay where they are.</summary>
    void CloseScreen()
    {
        side_menu_.TapActive(false);
        home_menu_.TapActive(false);
        step_ = STEP.TRANSITION;
        UserData.NewFlagDownApi();
        ui_now_.Close(OpenNext);
    }

    void OpenNext()
    {
        var next = scene_infos_[next_];
        RememberList(next_);
        ApplyDispMenu(next);
        now_ = next_;
        ui_last_ = ui_now_;
        ui_now_ = next.UI;
        ui_now_.Open(Arrive);
    }

    void Arrive()
    {
        // A story or the news that have opened with the screen want it to stay.
        if (IsCovered) ChangeSubSceneHome(now_, MainMenu.eButtonType.None);
        if (next_ != now_)
        {
            CloseScreen();
            return;
        }
        SetTapActive(true);
        step_ = STEP.MAIN;
    }

    /// <summary>What lies behind a list leads back to it, but not once the player has been at home.</summary>
    void RememberList(SubScene sub_scene)
    {
        var row = scene_infos_[sub_scene];
        if (row.IsRoot) LastRootSubScene = sub_scene;
        else if (row.ButtonType == MainMenu.eButtonType.Home) LastRootSubScene = SubScene.None;
    }

    void ApplyDispMenu(in SceneInfo row)
    {
        ui_home_chara_.MovePosition(row.CharaPos);
        main_menu_.Visible = row.MainMenu;
        side_menu_.Visible = row.SideMenu;
        home_menu_.Visible = ticker_.Visible = header_.Visible = row.HomeMenu;
        return_button_.Visible = row.ReturnButton;
        side_menu_.BadgeUpdate();
    }
}
