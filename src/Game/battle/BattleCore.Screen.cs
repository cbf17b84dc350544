using Engine;
using QvUtil;

// What the player sees and touches around the fight: scenery, camera, hand, arms, HUD and banners.
public sealed partial class BattleCore
{
    /// <summary>The terrain labels of the base cells, row by row.</summary>
    readonly Qv.AePlayer[] ae_terrain_ = new Qv.AePlayer[GRID_X * GRID_Y];

    Qv.AePlayer ae_terrain_leader_;
    BattleDeck deck_;
    BattleArms deck_arms_;
    UIBattle ui_battle_;

    /// <summary>First the one that keeps the background, then the one that changes it.</summary>
    ITransition[] transition_;

    public BattleCamera BattleCam { get; private set; }
    public Camera MainCam => BattleCam.Cam;
    public UIGauge HpGauge { get; private set; }
    public Indicater Indicater { get; private set; }
    public BattleDeck UIDeck => deck_;
    public BattleArms UIArms => deck_arms_;
    public bool IsAuto => ui_battle_.IsAuto;

    bool WaveBannerOver => true;

    /// <summary>The player has chosen to retire.</summary>
    bool IsExitChosen => false;

    public void Disp()
    {
        foreach (var ally in ally_list_) DispUnit(ally);
        foreach (var enemy in EnemyList) DispUnit(enemy);
        Indicater.Disp();
    }

    void DispUnit(Unit unit)
    {
        unit.SpineObj.UpdatePos(MainCam);
        if (IsMain) unit.Disp();
    }

    /// <summary>The board and the spawner exist by now.</summary>
    void LoadScreen()
    {
        ae_terrain_leader_ = null;
        HpGauge = new();
        Indicater = new();
        ui_battle_ = new();
        deck_ = new(this);
        deck_.LoadAssets();
        deck_arms_ = new();
        transition_ = [new TransitionNormal(this), new TransitionNormal(this)];
        BattleCam = BattleCamera.Create(this);
    }

    /// <summary>Everything is loaded; the board and the leader are built and hidden.</summary>
    void InitScreen() { }

    void UpdateDragLine() { }

    /// <summary>Ends in the state <see cref="State.JingleWait"/>.</summary>
    void StartRunIn()
    {
        LeaderUnit.SpineObj.Visible = true;
        LeaderUnit.Pop();
        GridField.Parent.FadeIn(FadeSeconds);
        EnemyLineObj.FadeIn(FadeSeconds);
        Pause(false, false);
        state_ = State.JingleWait;
    }

    void WaitForJingle() => state_ = State.WaveStart;

    void ShowWaveBanner() { }

    void ShowBossEntry() { }

    /// <summary>The fight is over.</summary>
    void LeaveScreen() { }

    void DeleteScreen() => Indicater.SafeDelete();
}
