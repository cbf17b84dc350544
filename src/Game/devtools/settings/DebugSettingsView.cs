using Layers = AeId.DebugSettings;

/// <summary>
/// The controls of <see cref="DebugSettings"/>. They come with the game, since nothing is downloaded yet.
/// </summary>
internal sealed class DebugSettingsView
{
    static readonly string[] scenes_ = ["Terms", "Title", "Home", "Field", "SakeBrewing"];

    readonly DebugSettings screen_;
    readonly Qv.Atlas atlas_ = Loader.PkgAtlas.Load(Id.PkgAtlas.Debug);
    readonly Qv.AePlayer ae_;
    readonly Qv.Task task_;
    readonly List<(Qv.AeLayer Button, Action Act)> buttons_ = [];

    public DebugSettingsView(DebugSettings screen)
    {
        screen_ = screen;
        ae_ = Loader.PkgAePlayer.Load(Id.PkgAe.DebugSettings, atlas_);
        ae_.Play();
        task_ = new(Update, Qv.Priority.USER_SCENE_MAIN);

        var servers = Enum.GetNames<ServerSetting.ServerEnvironment>();
        var resources = Enum.GetNames<ServerSetting.ResourceEnvironment>();
        ServerSet = Choice("Server", servers, screen.OnDropdownChangedServer);
        ResourceSet = Choice("Resource", resources, screen.OnDropdownChangedResource);
        LanguageSet = Choice("Language", ["Japanese", "English"], screen.OnDropdownChangedLanguage);

        ae_[Layers.Heading].String = "Developer settings";
        ae_[Layers.AccountCaption].String = "Account";
        AddButton("NewUser", "New user", screen.OnNewUser);
        AddButton("CreateUser", "Create user", screen.OnCreateUser);
        AddButton("FullInstall", "Full install", screen.OnFullInstall);

        ae_[Layers.JumpCaption].String = "Jump to";
        foreach (var scene in scenes_) AddButton("Jump" + scene, scene, () => screen.OnSceneSelectQv(scene));
    }

    public bool Visible { get; set; } = true;
    public Qv.AeLayer TopTitle => ae_[Layers.TopTitle];
    public DebugChoice ServerSet { get; }
    public DebugChoice ResourceSet { get; }
    public DebugChoice LanguageSet { get; }

    public void Delete()
    {
        task_.Clear();
        ae_.Delete();
        atlas_.Delete();
    }

    DebugChoice Choice(string name, string[] options, Action on_changed)
    {
        ae_[name + "Caption"].String = name;
        return new(ae_, atlas_, name, options, on_changed);
    }

    void AddButton(string name, string caption, Action act)
    {
        ae_[name + "Text"].String = caption;
        buttons_.Add((ae_[name], act));
    }

    void Update()
    {
        if (screen_.State is DebugSettings.STATE.STARTUP_WAIT or DebugSettings.STATE.LOGIN && screen_.NeedsLogin)
            Qv.Text.Disp("StartUp Waiting...", 0, 0);
        if (!Visible) return;

        ServerSet.Update();
        ResourceSet.Update();
        LanguageSet.Update();
        if (buttons_.Find(static one => one.Button.Tap).Act is { } act)
        {
            Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
            act();
        }
        ae_[Layers.AccountState].String = UserData.IsUserExist ? "An account is stored." : "No account is stored.";
        ae_.Disp();
    }
}
