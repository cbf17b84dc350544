using QvUtil;

/// <summary>
/// Base of every screen: one animation with its atlas, loaded when the screen first opens. Its owner calls
/// <see cref="UpdateMain"/> and <see cref="Disp"/> once a frame.
/// </summary>
public class UIBase : Engine.Component
{
    public enum BaseState
    {
        None,
        Load,
        Main,
    }

    protected Qv.AePlayer ae_;
    protected Qv.Atlas atlas_;

    /// <summary><see cref="Load"/> has been called.</summary>
    protected bool load_check_;

    protected readonly Qv.Presence presence_ = new();
    readonly List<Qv.AePlayer> own_players_ = [];
    readonly List<Qv.Atlas> own_atlases_ = [];
    readonly List<IScreenPart> own_parts_ = [];
    bool init_;
    BaseState base_state_;

    /// <summary>Creates the screen on a scene object of its own.</summary>
    public static T Create<T>() where T : UIBase, new() => Qv.EngineEx.Create<T>(typeof(T).FullName);

    /// <summary>All that <see cref="Load"/> asked for has arrived.</summary>
    public virtual bool Ready =>
        load_check_ && ae_ is { Ready: true } && atlas_ is { Ready: true }
        && own_players_.TrueForAll(static player => player.Ready)
        && own_atlases_.TrueForAll(static atlas => atlas.Ready)
        && own_parts_.TrueForAll(static part => part.Ready);

    /// <summary>The animation, so that tests can tap its layers.</summary>
    internal Qv.AePlayer Ae => ae_;

    public virtual bool IsEnd => base_state_ == BaseState.None;

    /// <summary>Something of the closed screen is still to be drawn.</summary>
    public bool IsFading => presence_.IsFading;

    /// <summary>The screen's own logic, once a frame while it is open.</summary>
    public virtual void UpdateUI() { }

    /// <summary>Starts the loads. Screens call this one first, then <see cref="LoadLayout"/>.</summary>
    public virtual void Load() => load_check_ = true;

    /// <summary>Releases what was loaded; the screen can be opened again.</summary>
    public virtual void Delete()
    {
        load_check_ = false;
        foreach (var player in own_players_) player.Delete();
        foreach (var atlas in own_atlases_) atlas.Delete();
        foreach (var part in own_parts_) part.Delete();
        own_parts_.Clear();
        own_players_.Clear();
        own_atlases_.Clear();
        ae_.SafeDelete();
        atlas_.SafeDelete();
        ae_ = null!;
        atlas_ = null!;
    }

    /// <summary>Sets up texts and layers, once they are loaded.</summary>
    public virtual void Init() { }

    /// <summary>
    /// Draws as much of the screen as is there; its owner calls it once a frame. Whatever <see cref="DispOut"/> stops
    /// or hides stays in sight meanwhile, and fades with the rest.
    /// </summary>
    public void Draw()
    {
        using (presence_.Draw()) Disp();
    }

    /// <summary>Draws on the selected layer.</summary>
    public virtual void Disp()
    {
        if (Ready) ae_?.Disp();
    }

    public virtual void DispIn() => ae_?.Play();

    public virtual void DispOut() => ae_?.Stop();

    public virtual void UpdateMain()
    {
        if (base_state_ == BaseState.Main) UpdateUI();
        else if (base_state_ == BaseState.Load && Ready) Show();
    }

    public void Open()
    {
        if (Ready)
        {
            Show();
            return;
        }
        if (!load_check_) Load();
        base_state_ = BaseState.Load;
    }

    public void Close()
    {
        Go();
        DispOut();
        base_state_ = BaseState.None;
    }

    protected override void OnDestroy() => Delete();

    /// <summary>It begins to go. What goes beneath a cover doesn't show again when the cover lifts.</summary>
    protected void Go()
    {
        if (Qv.Fade.Covers) presence_.Vanish();
        else presence_.Go();
    }

    /// <summary>Starts loading the screen's own animation and atlas.</summary>
    protected void LoadLayout(Id.Ae layout, Id.Atlas atlas)
    {
        atlas_ = Loader.Atlas.LoadAsync(atlas);
        ae_ = Loader.AePlayer.LoadAsync(layout, atlas_);
    }

    /// <summary>
    /// Makes a further animation part of the screen: <see cref="Ready"/> waits for it, <see cref="Delete"/> releases
    /// it.
    /// </summary>
    protected Qv.AePlayer Own(Qv.AePlayer player)
    {
        own_players_.Add(player);
        return player;
    }

    /// <summary>
    /// Makes a further atlas part of the screen: <see cref="Ready"/> waits for it, <see cref="Delete"/> releases it.
    /// </summary>
    protected Qv.Atlas Own(Qv.Atlas atlas)
    {
        own_atlases_.Add(atlas);
        return atlas;
    }

    /// <summary>The same for a piece with animations of its own.</summary>
    protected T Own<T>(T part) where T : IScreenPart
    {
        own_parts_.Add(part);
        return part;
    }

    /// <summary>Loads and owns a further animation that is drawn with the screen's atlas.</summary>
    protected Qv.AePlayer Own(Id.Ae layout) => Own(Loader.AePlayer.LoadAsync(layout, atlas_));

    /// <summary>Whether the layer was tapped in this frame; if so, the sound plays.</summary>
    protected bool Tapped(int layer, Id.PkgSe se = Id.PkgSe.SE002_sys_decide) => Tapped(ae_[layer].Tap, se);

    /// <summary>The same for a tap from elsewhere: a nested animation, a list, the back button.</summary>
    public static bool Tapped(bool tap, Id.PkgSe se = Id.PkgSe.SE002_sys_decide)
    {
        if (tap) Sound.Se.Play(se);
        return tap;
    }

    /// <summary>As <see cref="Tapped(int, Id.PkgSe)"/>, with the sound of cancelling.</summary>
    protected bool Cancelled(int layer) => Cancelled(ae_[layer].Tap);

    public static bool Cancelled(bool tap) => Tapped(tap, Id.PkgSe.SE003_sys_cancel);

    /// <summary>Shows a text of the master data in a layer, with the values in its placeholders.</summary>
    protected void Label(int layer, Id.SYSTEM_TEXT text, params ReadOnlySpan<object> values) =>
        ae_[layer].String = MasterData.TextSystem.Format(text, values);

    /// <summary>Shows a text that comes with the game.</summary>
    protected void Label(int layer, Id.USER_TEXT text) => ae_[layer].String = UserText.Get(text);

    void Show()
    {
        if (!init_)
        {
            init_ = true;
            Init();
        }
        presence_.Come();
        DispIn();
        base_state_ = BaseState.Main;
    }
}
