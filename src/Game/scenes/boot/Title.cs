using Layers = AeId.Title;

/// <summary>
/// The title: waits for a tap, checks the version, and leads over account, loads and login to where the player goes on.
/// </summary>
public sealed partial class Title : Qv.BaseScene
{
    enum STEP
    {
        /// <summary>A window, a dialog or a request has the word.</summary>
        NONE,
        START,
        FADE_IN,
        IDLE,
        VERSION_CHECK,
        USER_CREATE,
        STARTUP_LOGIN,
        STARTUP_END,
        LOGIN,
        RESOURCE_CHECK,
        SE_INIT,
        FADE_OUT,
        END,
    }

    /// <summary>What the player wants; the version is checked before each.</summary>
    enum Tap
    {
        None,
        Inherit,
        Login,
        Cache,
    }

    const float Cover = .5f;

    readonly Login login_ = new();
    STEP step_;
    Tap tap_;
    UserCreate uc_;

    /// <summary>"" ends the program.</summary>
    string next_scene_ = "";

    /// <summary>The player can choose.</summary>
    internal bool IsIdle => step_ == STEP.IDLE;

    /// <summary>A transfer code and a cache clear need an account with a past.</summary>
    static bool HasPast => UserData.IsUserExist && SaveLoad.Data.TutorialFlag;

    protected override void OnStart() => UserData.GetUserID(() => step_ = STEP.START);

    public override void UpdateMain()
    {
        switch (step_)
        {
            case STEP.START: Begin(); break;
            case STEP.FADE_IN when !Qv.Fade.Check: Idle(); break;
            case STEP.IDLE: Choose(); break;
            // A server that was slow to start reports only now.
            case STEP.VERSION_CHECK when Engine.LastGood.Restored: TellOfDamage(); break;
            case STEP.VERSION_CHECK when Popup.System.Active: break;
            case STEP.VERSION_CHECK: CheckVersion(); break;
            case STEP.USER_CREATE: CreateUser(); break;
            case STEP.STARTUP_LOGIN when StartUp.Ready:
                EndLoads();
                if (Qvam.Installer.Installed) SoundUtil.VoicePlay(-1, Id.VOICE_TYPE.TITLE);
                step_ = STEP.LOGIN;
                break;
            case STEP.STARTUP_END when StartUp.Ready:
                EndLoads();
                Leave(LoaderScreen.Mode.Fade);
                break;
            case STEP.LOGIN:
                LogIn();
                break;
            case STEP.RESOURCE_CHECK: CheckResources(); break;
            case STEP.SE_INIT when !Sound.Se.Loading:
                Network.Icon.Active = false;
                step_ = STEP.FADE_OUT;
                break;
            case STEP.FADE_OUT: Leave(LoaderScreen.Mode.Screen); break;
            case STEP.END when !LoaderScreen.IsBusy: End(); break;
        }
    }

    void Begin()
    {
        Load();
        Sound.Bgm.Play(Id.PkgBgm.tav_bgm_title);
        LoaderScreen.In(LoaderScreen.Mode.None, Cover);
        step_ = STEP.FADE_IN;
    }

    void Idle()
    {
        title_ae_[Layers.TouchScreen].Visible = true;
        GreyOut();
        step_ = STEP.IDLE;
        Engine.Log.Reached("Title");
    }

    /// <summary>The first one that was tapped; the start area lies below all buttons.</summary>
    void Choose()
    {
        if (Engine.LastGood.Restored || AccountKey.Lost) TellOfDamage();
        else if (title_ae_[Layers.InquiryButton].Tap) AskForInquiry();
        else if (title_ae_[Layers.CacheButton].Tap) Start(Tap.Cache);
        else if (title_ae_[Layers.TakeOverButton].Tap) Start(Tap.Inherit);
        else if (title_ae_[Layers.Tap].Tap) Start(Tap.Login);
    }

    /// <summary>Files of the account were found damaged, by the game or by its server.</summary>
    static void TellOfDamage()
    {
        var text = AccountKey.Lost ? Id.USER_TEXT.ACCOUNT_GONE : Id.USER_TEXT.FILES_RESTORED;
        Engine.LastGood.Restored = false;
        AccountKey.Lost = false;
        PopupWrapper.OkWindow(UserText.Get(text), null);
    }

    void AskForInquiry()
    {
        Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
        step_ = STEP.NONE;
        PopupWrapper.YesNoWindow(UserText.Get(Id.USER_TEXT.TITLE_INQUIRY_MESSAGE), Idle, () =>
        {
            GameUtil.OpenInquery();
            Idle();
        });
    }

    void Start(Tap tap)
    {
        if (tap != Tap.Login && !HasPast) return;
        if (tap == Tap.Login) title_ae_[Layers.TouchScreen].Visible = false;
        Sound.Se.Play(tap == Tap.Login ? Id.PkgSe.SE001_sys_title_tap : Id.PkgSe.SE002_sys_decide);
        tap_ = tap;
        StartUp.Version.Init();
        step_ = STEP.VERSION_CHECK;
    }

    void CheckVersion()
    {
        StartUp.Version.Update();
        if (StartUp.Version.Active) return;
        if (StartUp.Version.IsMaintenance)
        {
            Idle();
            return;
        }
        ShowResourceVersion(SaveLoad.Data.ResVer = Qv.Define.RES_VERSION);
        SaveLoad.Save();
        step_ = STEP.NONE;
        if (tap_ == Tap.Inherit) UIInheritMenu.StaticOpen(EndTransfer);
        else if (tap_ == Tap.Cache)
            PopupWrapper.YesNoWindow(UserText.Get(Id.USER_TEXT.TITLE_CACHE_CLEAR_CONFIRM), Idle, ClearCache);
        else if (UserData.IsUserExist) StartLoads(STEP.STARTUP_LOGIN);
        else
        {
            uc_.Open();
            step_ = STEP.USER_CREATE;
        }
    }

    void LogIn()
    {
        login_.UpdateMain();
        if (!login_.Done) return;
        // A new account learns its public id only now.
        ReloadInheritId();
        ChooseScene();
    }

    void CreateUser()
    {
        uc_.UpdateMain();
        if (uc_.Done) StartLoads(STEP.STARTUP_LOGIN);
        else if (uc_.Cancel) Idle();
    }

    /// <summary>
    /// After a login the holdings are those of the old account: the game begins anew for the other one.
    /// </summary>
    void EndTransfer()
    {
        ReloadInheritId();
        if (!UIInheritMenu.Instance.IsUserChange || !login_.Done)
        {
            Idle();
            return;
        }
        Sound.Bgm.Stop(Cover);
        next_scene_ = "Restart";
        Leave(LoaderScreen.Mode.Fade);
    }

    void ClearCache()
    {
        Network.System.SetUserId(UserData.UserID);
        WebUtility.Connect(new Network.ApiDeleteCache(), _ =>
        {
            next_scene_ = "Restart";
            Restart.LocalCacheDelete = true;
            StartLoads(STEP.STARTUP_END);
        });
    }

    void StartLoads(STEP then)
    {
        Network.Icon.Active = true;
        bar_ae_.Play();
        StartUp.Start();
        step_ = then;
    }

    void EndLoads()
    {
        bar_ae_.Stop();
        Network.Icon.Active = false;
    }

    void Leave(LoaderScreen.Mode mode)
    {
        LoaderScreen.Out(mode, Cover);
        step_ = STEP.END;
    }

    void End()
    {
        if (next_scene_.Length == 0) Engine.App.Quit();
        else GameManager.LoadScene(next_scene_);
        step_ = STEP.NONE;
    }
}
