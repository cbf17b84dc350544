using System.Numerics;
using Engine;
using QvUtil;

// What the player sees and touches around the fight: scenery, camera, hand, arms, HUD and banners.
public sealed partial class BattleCore
{
    const Id.Bgm BossBgm = Id.Bgm.tav_bgm_battle_02;
    const float MusicVolume = .5f;
    const float JingleSeconds = 2;

    /// <summary>
    /// When fewer cards than this are left in the pile, the leader is worried at the sight of a boss.
    /// </summary>
    const int ComfortablePile = 5;

    /// <summary>Real seconds for one unit of the drag line's material time.</summary>
    const float LineSeconds = 20;

    /// <summary>The terrain labels of the base cells, row by row.</summary>
    readonly Qv.AePlayer[] ae_terrain_ = new Qv.AePlayer[GRID_X * GRID_Y];

    Qv.AePlayer ae_terrain_leader_;
    Qv.AePlayer ae_main_, ae_start_, ae_wave_, ae_boss_;
    Qv.Atlas atlas_, atlas_start_, deck_icon_atlas_;
    Qv.Prefab line_prefab_;
    BattleDeck deck_;
    BattleArms deck_arms_;
    UIBattle ui_battle_;

    /// <summary>The transition that keeps the background, then the one that changes it.</summary>
    ITransition[] transition_;

    float timer_, line_timer_;
    bool init_draw_;

    /// <summary>The player has left the window, and no wave has been stopped for it yet.</summary>
    bool is_left_;

    public BattleBg Bg { get; private set; }
    public BattleCamera BattleCam { get; private set; }
    public Camera MainCam => BattleCam.Cam;
    public UIGauge HpGauge { get; private set; }
    public Indicater Indicater { get; private set; }
    public BattleDeck UIDeck => deck_;
    public BattleArms UIArms => deck_arms_;
    public bool IsAuto => ui_battle_.IsAuto;

    /// <summary>The line from a dragged card to the finger.</summary>
    public LineRenderer DragLine { get; private set; }

    internal UIBattle Hud => ui_battle_;

    bool WaveBannerOver => ae_wave_.EndFrame;

    /// <summary>
    /// Whether the battle is paused until the player acts. The pause of a close-up doesn't count, since it ends by
    /// itself.
    /// </summary>
    bool WaitsForPlayer => IsPause && (GameDialog.Active || deck_.IsAsking || !ui_battle_.Enable);

    /// <summary>The player has chosen to retire.</summary>
    bool IsExitChosen => DialogBattleMenu.Instance.IsExit;

    /// <summary>
    /// Switches the input of hand and arms; the HUD follows unless <paramref name="menu"/> keeps it on.
    /// </summary>
    public void OperateEnable(bool enable, bool menu)
    {
        deck_.Enable = enable;
        deck_arms_.Enable = enable;
        ui_battle_.Enable = menu || enable;
    }

    /// <summary>Freezes the battle until the first slot of the hand has been placed.</summary>
    public void Tutorial_CharaSet()
    {
        Freeze();
        deck_.Enable = true;
        deck_.Tutorial_CharaSet();
    }

    /// <summary>Freezes the battle until the first arms have been used.</summary>
    public void Tutorial_ArmsSet()
    {
        Freeze();
        deck_arms_.Enable = true;
        deck_arms_.Tutorial_ArmsSet();
    }

    /// <summary>Pauses the battle for as long as its menu is open.</summary>
    public void OpenMenu()
    {
        Pause(true, false);
        DialogBattleMenu.StaticOpen(() => Pause(false, false), Qv.Layer.MAIN3);
    }

    /// <summary>Ends a skill's close-up: time runs again, and hand and arms answer again.</summary>
    public void EndCloseUp()
    {
        // A close-up leaves the HUD on. If it is off, the battle has ended meanwhile or a script has taken it over.
        if (!ui_battle_.Enable) return;
        if (DialogBattleMenu.Instance.IsEnd) Pause(false, false);
        if (IsMain) OperateEnable(true, false);
    }

    /// <summary>
    /// Pauses the battle and darkens the scenery while something is dragged from <paramref name="from"/>.
    /// </summary>
    public void BeginDrag(Vector2 from)
    {
        Pause(true, false);
        Bg.BlackVisible = true;
        DragLine.Points[0] = DragLine.Points[1] = new(from, 0);
        DragLine.Object.Active = true;
    }

    /// <summary>Hides everything that showed a drag. The caller decides whether the battle goes on.</summary>
    public void EndDrag()
    {
        Bg.BlackVisible = false;
        DragLine.Object.Active = false;
        GridField.ChangeColors(null, false);
        GridField.TerrainTextVisible(false);
    }

    public void Disp()
    {
        BattleCam.Apply();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
        ae_terrain_leader_.Disp();
        foreach (var label in ae_terrain_) label.Disp();
        foreach (var ally in ally_list_) DispUnit(ally);
        foreach (var enemy in EnemyList) DispUnit(enemy);
        // Drawn over the gauges, because a close-up pushes those of the front row under the hand.
        ui_battle_.Disp();
        Indicater.Disp();
        deck_.Disp();
        deck_arms_.Disp();
        ae_start_.Disp();
        ae_wave_.Disp();
        ae_boss_.Disp();
    }

    /// <summary>A desktop game runs on behind other windows, so the menu opens when the window is left.</summary>
    protected override void OnPause(bool paused) => is_left_ = paused;

    /// <summary>Opens the menu during a wave, unless the battle already waits for the player.</summary>
    void HoldForPlayer()
    {
        if (!IsMain) return;
        is_left_ = false;
        CancelDrags();
        if (!WaitsForPlayer && UserData.Tutorial is not { FirstEnd: false }) OpenMenu();
    }

    void CancelDrags()
    {
        deck_.CancelDrag();
        deck_arms_.CancelDrag();
    }

    void Freeze()
    {
        CancelDrags();
        Pause(true, false);
        OperateEnable(false, false);
    }

    void DispUnit(Unit unit)
    {
        unit.SpineObj.UpdatePos(MainCam);
        if (IsMain) unit.Disp();
    }

    /// <summary>Starts the loads of everything on the screen. The board and the spawner must exist.</summary>
    void LoadScreen()
    {
        atlas_ = Loader.Atlas.LoadAsync(Id.Atlas.Battle);
        atlas_start_ = Loader.Atlas.LoadAsync(Id.Atlas.BattleStart);
        deck_icon_atlas_ = Loader.Atlas.LoadAsync(Id.Atlas.DeckIcon);
        ae_main_ = Loader.AePlayer.LoadAsync(Id.Ae.Battle, atlas_);
        ae_start_ = Loader.AePlayer.LoadAsync(Id.Ae.BattleStart, atlas_start_);
        ae_wave_ = Loader.AePlayer.LoadAsync(Id.Ae.BattleWave, atlas_start_);
        ae_boss_ = Loader.AePlayer.LoadAsync(Id.Ae.BattleBossEntry, atlas_start_);
        ae_terrain_leader_ = Loader.AePlayer.LoadAsync(Id.Ae.BattlePopPosition, atlas_);
        foreach (ref var label in ae_terrain_.AsSpan())
            label = Loader.AePlayer.LoadAsync(Id.Ae.BattlePopPosition, atlas_);
        line_prefab_ = Loader.Prefab.LoadAsync(Id.Prefab.Effect_Board_Ef_Bo_LineRenderer);

        HpGauge = new();
        Indicater = new() { Enable = SaveLoad.Data.Option.DamageDisp };
        Bg = new(this);
        ui_battle_ = new(ae_main_, atlas_, this);
        deck_ = new(ae_main_, atlas_, deck_icon_atlas_, this);
        deck_.LoadAssets();
        deck_arms_ = new(ae_main_, atlas_, this);
        deck_arms_.LoadAssets();
        transition_ = [new TransitionNormal(this), new TransitionBgChange(this)];
        BattleCam = BattleCamera.Create(this);
        BattleCam.EnableFocus = SaveLoad.Data.Option.SkillDisp;
        DialogBattleMenu.Instance.Setup(this);
        is_left_ = !Window.Focused;
    }

    /// <summary>
    /// Sets up the screen once everything is loaded. The board and the leader are built and still hidden.
    /// </summary>
    void InitScreen()
    {
        Bg.Init();
        ui_battle_.Init(SaveLoad.Data.BattleAuto);
        ui_battle_.SetWave(wave_cnt_, wave_max_);
        deck_.Init();
        deck_arms_.Init();
        OperateEnable(true, false);

        var line = line_prefab_.GetObject(false);
        line.SetLayerAll(Qv.Layer.LINE);
        line.Active = false;
        DragLine = line.Get<LineRenderer>()!;
        DragLine.Points = new Vector3[2];
    }

    void UpdateDragLine()
    {
        if (DragLine is not { Object.Active: true })
        {
            line_timer_ = 0;
            return;
        }
        line_timer_ += Time.UnscaledDelta / LineSeconds;
        DragLine.OwnMaterial!.SetFloat("_CheatTime", line_timer_);
        DragLine.Points[1] = new(Qv.Touch.X(0), Qv.Touch.Y(0), 0);
    }

    /// <summary>Lets the leader run in. The state is then <see cref="State.JingleWait"/>.</summary>
    void StartRunIn()
    {
        LeaderUnit.SpineObj.Visible = true;
        var dash = new Dash(this);
        dash.Start([LeaderUnit]);
        dash.RunIn(EndRunIn);
    }

    void EndRunIn()
    {
        LeaderUnit.Pop();
        ae_main_.PlayAndHold(AeId.Battle.In);
        GridField.SetWave(wave_cnt_);
        GridField.Parent.FadeIn(FadeSeconds);
        EnemyLineObj.FadeIn(FadeSeconds);
        Pause(false, false);
        Sound.Se.Play(Id.PkgSe.JINGLE002_tav_jingle_battlestart);
        timer_ = 0;
        init_draw_ = false;
        state_ = State.JingleWait;
        ae_start_.PlayOnce();
    }

    void WaitForJingle()
    {
        if (!init_draw_ && ae_main_.EndFrame)
        {
            ae_main_.Loop = true;
            ae_main_.Play(AeId.Battle.Loop);
            deck_.InitDraw();
            init_draw_ = true;
        }

        timer_ += Time.Delta;
        // After a stall the time may be up before the hand is dealt.
        if (timer_ <= JingleSeconds || !init_draw_) return;
        Sound.Bgm.Play(MasterData.BattleBg[MasterData.Quest[QuestId].bg].bgm, MusicVolume);
        LeaderUnit.VoicePlay(Id.VOICE_TYPE.BATTLE_START);
        state_ = State.WaveStart;
    }

    void ShowWaveBanner()
    {
        ui_battle_.SetWave(wave_cnt_, -1);
        Sound.Se.Play(Id.PkgSe.SE038_sys_strong_sound);
        ae_wave_[AeId.BattleWave.WaveN0].Number = wave_cnt_;
        ae_wave_.PlayOnce();
    }

    void ShowBossEntry()
    {
        LeaderUnit.VoicePlay(deck_.DeckNum < ComfortablePile
            ? Id.VOICE_TYPE.BOSS_INFERIORITY
            : Id.VOICE_TYPE.BOSS_SUPERIORITY);
        Sound.Bgm.Play(BossBgm, MusicVolume);
        // In real time, because otherwise the pause of a close-up or a drag would leave the banner standing over the
        // board.
        ae_boss_.UnscaleTime = true;
        ae_boss_.PlayOnce();
        Sound.Se.Play(Id.Se.btl_am_skill_3004_01);
        Sound.Se.Play(Id.Se.btl_am_skill_3008_02);
    }

    /// <summary>Leaves the screen when the fight is over.</summary>
    void LeaveScreen()
    {
        ui_battle_.Enable = false;
        ui_battle_.CloseStatus();
        ae_main_.PlayOnce(AeId.Battle.Out);
    }

    void DeleteScreen()
    {
        ISafeDelete[] parts = [deck_, deck_arms_, ui_battle_, HpGauge, Indicater, Bg];
        Qv.AePlayer[] players = [ae_main_, ae_start_, ae_wave_, ae_boss_, ae_terrain_leader_, .. ae_terrain_];
        Qv.Atlas[] atlases = [atlas_, atlas_start_, deck_icon_atlas_];
        parts.SafeDelete();
        players.SafeDelete();
        atlases.SafeDelete();
    }
}
