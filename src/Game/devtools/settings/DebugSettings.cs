using Engine;
using Formats;
using Network;

/// <summary>
/// The developer's start screen: chooses servers and language, makes or forgets an account, and jumps into a scene.
/// It is a plain component, because the start-up stops a scene's own task.
/// </summary>
public sealed class DebugSettings : Component
{
    public enum STATE
    {
        NONE,
        INIT,
        LOAD,
        READY,
        IDLE,
        SCENE_SELECT,
        STARTUP_WAIT,
        LOGIN,
        SCENE_CHANGE,
        FULL_INSTALL,
        FULL_INSTALL_WAIT,
    }

    const string TestName = "テスト";

    DebugSettingsView view_;
    Login login_;

    /// <summary>The settings that the title shows. They are replaced when the local server tells its address.</summary>
    Config shown_config_;

    /// <summary>An account is to be made as soon as the server is there.</summary>
    bool create_user_;

    public STATE State { get; private set; }
    public string NextScene { get; private set; } = "";

    /// <summary>The jump goes through the game's scene manager, not past it.</summary>
    public bool UseQv { get; private set; }

    public Qv.AeLayer TopTitle => view_.TopTitle;
    public DebugChoice ServerSet => view_.ServerSet;
    public DebugChoice ResourceSet => view_.ResourceSet;
    public DebugChoice LanguageSet => view_.LanguageSet;

    internal bool NeedsLogin => NextScene is not ("Title" or "Terms");

    public void OnSceneSelect(string name) => Select(name, false);

    public void OnSceneSelectQv(string name) => Select(name, true);

    /// <summary>Only hides the menu and shows it again.</summary>
    public void OnFullInstall()
    {
        if (State == STATE.IDLE) State = STATE.FULL_INSTALL;
    }

    public void OnDropdownChangedServer()
    {
        SetServer();
        SetTopTitle();
    }

    public void OnDropdownChangedResource()
    {
        SetResource();
        SetTopTitle();
    }

    public void OnDropdownChangedLanguage()
    {
        SaveLoad.Data.Language = QvUtil.Language.StringToSystemLanguage(LanguageSet.Options[LanguageSet.Value]);
        SaveLoad.Save();
    }

    /// <summary>Forgets the account and all settings, without a question.</summary>
    public void OnNewUser()
    {
        AccountKey.Forget();
        UserData.GetUserID();
        SaveLoad.Clear();
        SaveLoad.Load();
        GetLanguage();
    }

    /// <summary>Makes a test account. A jump that is under way is given up.</summary>
    public void OnCreateUser()
    {
        State = STATE.NONE;
        create_user_ = true;
    }

    /// <summary>Shows or hides the menu.</summary>
    public void SetActive(bool active) => view_.Visible = active;

    public void SetTopTitle()
    {
        shown_config_ = Config.Current;
        TopTitle.String = string.Join(
            '\n',
            $"{Qv.Define.PROJECT} - {Qv.Define.VERSION} / {Qv.Define.RES_VERSION}",
            $"RES - {ServerSetting.ResourceUrl}",
            $"API - {ServerSetting.ApiUrl}",
            $"WEB - {ServerSetting.WebUrl}",
            $"MAS = {ServerSetting.MasterDataUrl}",
            $"BAN = {ServerSetting.BannerUrl}");
    }

    public void GetServer() => ServerSet.Value = (int)ServerSetting.ServerEnv;

    public void GetResource() => ResourceSet.Value = (int)ServerSetting.ResourceEnv;

    public void SetServer()
    {
        ServerSetting.ServerEnv = (ServerSetting.ServerEnvironment)ServerSet.Value;
        ServerSetting.SetUp();
    }

    public void SetResource()
    {
        ServerSetting.ResourceEnv = (ServerSetting.ResourceEnvironment)ResourceSet.Value;
        ServerSetting.SetUp();
    }

    protected override void OnStart()
    {
        view_ = new(this);
        State = STATE.INIT;
        SetTopTitle();
    }

    protected override void OnDestroy() => view_?.Delete();

    protected override void OnUpdate()
    {
        if (shown_config_ != Config.Current) SetTopTitle();
        if (create_user_ && Network.System.Ready) CreateUser();
        switch (State)
        {
            case STATE.INIT:
                SaveLoad.Load();
                UserData.GetUserID();
                State = STATE.LOAD;
                break;
            case STATE.LOAD when !SaveLoad.IsBusy:
                State = STATE.READY;
                break;
            case STATE.READY:
                GetResource();
                GetServer();
                GetLanguage();
                FadeIn();
                break;
            case STATE.SCENE_SELECT:
                BeginJump();
                break;
            case STATE.STARTUP_WAIT when NeedsLogin:
                WaitForStartUp();
                break;
            case STATE.STARTUP_WAIT:
                StartUp.SDLoad.Update();
                if (!StartUp.SDLoad.Active) State = STATE.SCENE_CHANGE;
                break;
            case STATE.LOGIN:
                LogIn();
                break;
            case STATE.SCENE_CHANGE:
                ChangeScene();
                break;
            case STATE.FULL_INSTALL:
                SetActive(false);
                State = STATE.FULL_INSTALL_WAIT;
                break;
            case STATE.FULL_INSTALL_WAIT:
                FadeIn();
                break;
        }
    }

    void Select(string name, bool use_qv)
    {
        if (State != STATE.IDLE) return;
        NextScene = name;
        UseQv = use_qv;
        State = STATE.SCENE_SELECT;
    }

    void GetLanguage()
    {
        var stored = Array.FindIndex(LanguageSet.Options, name =>
            QvUtil.Language.StringToSystemLanguage(name) == SaveLoad.Data.Language);
        if (stored >= 0) LanguageSet.Value = stored;
    }

    void FadeIn()
    {
        Qv.Fade.In(Qv.Define.FADE_TIME);
        Idle();
    }

    void Idle()
    {
        SetActive(true);
        SetTopTitle();
        State = STATE.IDLE;
    }

    void Refuse(string why)
    {
        State = STATE.NONE;
        PopupWrapper.ErrorWindow(why, Idle);
    }

    void CreateUser()
    {
        create_user_ = false;
        var request = new ApiCreate(TestName, null);
        WebUtility.Connect(request, _ =>
        {
            if (!request.Result.success)
            {
                Refuse(UserText.Get(Id.USER_TEXT.INPUT_TEXT_ERR));
                return;
            }
            UserData.SetUserID(request.Result.hash, Idle);
        });
    }

    void BeginJump()
    {
        if (NextScene != "" && !GameManager.Exists(NextScene)) Refuse($"There is no scene\n\"{NextScene}\".");
        else if (NeedsLogin && !UserData.IsUserExist) Refuse("This scene needs an account.\nCreate a user first.");
        else
        {
            SetActive(false);
            if (NeedsLogin) StartUp.Start();
            State = STATE.STARTUP_WAIT;
        }
    }

    void WaitForStartUp()
    {
        if (StartUp.Version.IsMaintenance)
        {
            // The notice has been read. The loads that would follow have no server to ask.
            StartUp.Init();
            Idle();
        }
        else if (StartUp.Ready)
        {
            login_ = new();
            State = STATE.LOGIN;
        }
    }

    void LogIn()
    {
        login_.UpdateMain();
        if (!login_.Done) return;
        if (NextScene == "SakeBrewing" && !UserData.Tutorial.FirstEnd)
        {
            // Its script relies on what home or the title have prepared, and would lock the screen.
            Refuse("This account is in the tutorial.\nJump to Home or Title.");
            return;
        }

        // On the usual road the title does this; without it the scenes would lack their sounds.
        Sound.Se.LoadAssetBundle();
        // And this; without it replies would move no challenges until the first visit home.
        ChallengeProgress.Init();
        State = STATE.SCENE_CHANGE;
    }

    void ChangeScene()
    {
        if (NextScene == "")
        {
            Idle();
            return;
        }

        State = STATE.NONE;
        Qv.SceneManager.SetActive(UseQv);
        if (UseQv) GameManager.LoadScene(NextScene);
        else Scenes.Load(NextScene);
    }
}
