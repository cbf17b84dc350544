using System.Numerics;
using Engine;
using QvUtil;

/// <summary>
/// The simulation of one quest: board, units and waves. Every battle object reaches the others through its getters.
/// What the player sees around the fight is in BattleCore.Screen.cs.
/// </summary>
public sealed partial class BattleCore : Component
{
    public enum State
    {
        None,
        Init,
        BattleStart,
        JingleWait,
        WaveStart,
        WaveStartWait,
        Wave,
        WaveEnd,
        WaveTransition,
        BattleEnd,
        BattleExit,
        End,
    }

    public const int GRID_X = 5;
    public const int GRID_Y = 3;

    public const int DashEffect = (int)Id.Prefab.Effect_Board_Ef_Bo_Dash001;
    public const int PutEffect = (int)Id.Prefab.Effect_Board_Ef_Bo_SetCharacter001;
    public const int DownEffectAlly = (int)Id.Prefab.Effect_Board_Ef_Bo_Die_Character001;
    public const int DownEffectEnemy = (int)Id.Prefab.Effect_Board_Ef_Bo_Die_Enemy001;
    public const int RecoverEffect = (int)Id.Prefab.Effect_Board_Ef_Bo_CommonHeal001;
    public const int SkillStartEffect = (int)Id.Prefab.Effect_Board_Ef_Bo_SkillStart001;
    public const int DiffusionEffect = (int)Id.Prefab.Effect_Board_Ef_Bo_ArmsSkill3012_bomb;

    const float LeaderScale = 1.5f;
    const float FadeSeconds = .5f;

    /// <summary>Seconds from the end of the fight until the scene learns of it.</summary>
    const float EndDelay = 1;

    static readonly int[] CommonEffects =
        [DashEffect, PutEffect, DownEffectAlly, DownEffectEnemy, RecoverEffect, SkillStartEffect, DiffusionEffect];

    readonly List<UnitAlly> ally_list_ = [];
    readonly List<UnitAlly> ally_list_all_ = [];
    List<WaveData> wave_datas_ = [];
    ITransition current_trans_;
    State state_;
    int wave_cnt_, wave_max_;

    /// <summary>True once the board and the leader are built.</summary>
    public bool Ready { get; private set; }

    /// <summary>True once the battle is won or lost.</summary>
    public bool IsEnd { get; private set; }

    /// <summary>True once the player has retired.</summary>
    public bool IsInterrupt { get; private set; }

    public bool IsPause { get; set; }
    public bool IsWin { get; private set; }

    /// <summary>True while a wave is being fought.</summary>
    public bool IsMain => state_ == State.Wave;

    /// <summary>Scaled seconds spent in waves.</summary>
    public float ElapsedTime { get; private set; }

    public int QuestId { get; private set; }
    public DeckData DeckInfo { get; private set; }
    public BattleDetailLog DetailLog { get; private set; }
    public UnitShirine LeaderUnit { get; private set; }

    /// <summary>The allies on the board: the leader, then the others in the order of their placing.</summary>
    public List<UnitAlly> AllyList => ally_list_;

    /// <summary>Every ally of this battle, including those who have fallen or were replaced.</summary>
    public List<UnitAlly> AllyListAll => ally_list_all_;

    public List<UnitEnemy> EnemyList => EnemyFactory.EnemyList;
    public GridField GridField { get; private set; }
    public EnemyFactory EnemyFactory { get; private set; }
    public EnemyLine EnemyLineObj { get; private set; }
    public List<WaveData> WaveList => wave_datas_;

    /// <summary>The running wave, counted from 1.</summary>
    public int WaveNum => wave_cnt_;

    public WaveData Current => wave_datas_[wave_cnt_ - 1];

    /// <summary>The data of the next wave. Ask only while there is one.</summary>
    public WaveData Next => wave_datas_[wave_cnt_];

    /// <summary>Makes all parts of the battle and starts their loads. The quest must have waves.</summary>
    public void Load(int quest_id, DeckData deck)
    {
        QuestId = quest_id;
        DeckInfo = deck;
        wave_datas_ = WaveData.OfQuest(quest_id);
        wave_cnt_ = 1;
        wave_max_ = wave_datas_.Count;
        DetailLog = new();

        EffectManager.Init();
        EffectManager.Enable = SaveLoad.Data.Option.EffectDisp;
        foreach (var effect in CommonEffects) EffectManager.Load(effect);

        GridField = new(GRID_X, GRID_Y, this);
        EnemyFactory = new(quest_id, this) { OnBossAppear = ShowBossEntry };
        EnemyFactory.Load();
        EnemyLineObj = EnemyLine.Create();
        EnemyLineObj.Load();
        LoadScreen();
        state_ = State.Init;
    }

    public void BattleStart() => state_ = State.BattleStart;

    /// <summary>One frame of the battle.</summary>
    public void UpdateMain()
    {
        // The player can't act behind another window or the question, and the enemies would walk on.
        if (is_left_ || QuitQuestion.Window != null) HoldForPlayer();
        UpdateDragLine();
        if (!deck_arms_.IsArmsActive) EnemyLineObj.UpdateMain();
        UpdateState();
        if (ui_battle_.Ready) ui_battle_.Main();
        if (state_ != State.None && !IsPause) Device.StayAwake();
    }

    /// <summary>Leaves the fight towards <see cref="State.BattleEnd"/> or <see cref="State.BattleExit"/>.</summary>
    public void ToBattleEnd(State state)
    {
        Sound.Bgm.Stop(FadeSeconds);
        Pause(false, true);
        EnemyLineObj.FadeOut(FadeSeconds);
        deck_.StopEnd();
        deck_arms_.Stop();
        state_ = state;
    }

    /// <summary>Places a character of the team on a cell, in place of whoever stands there.</summary>
    public void PutChara(GridObj grid, long cuid)
    {
        if (grid.Ally is { } replaced)
        {
            ally_list_.Remove(replaced);
            replaced.Change();
        }

        var ally = AddAlly<UnitAlly>(cuid, grid);
        ally.Pop();
        EffectManager.Play(PutEffect, ally.Trans);

        // The hand compares the sake power with the summon cost, but what is taken is the combat power.
        deck_.SakePower -= ally.Chara.CombatPower;
        DetailLog.UseChara(cuid);
    }

    /// <summary>Installs a card of the team on a cell.</summary>
    public void PutCard(GridObj grid, long cuid)
    {
        var card = UserData.Card[cuid];
        grid.Card = new(grid, card, this);
        deck_.SakePower -= card.SummonCost(DeckInfo.UID);
        DetailLog.UseCard(cuid);
    }

    /// <summary>
    /// Pauses scaled time, or lets it run at the player's speed; with <paramref name="reset"/> at the normal one.
    /// </summary>
    public void Pause(bool on, bool reset = false)
    {
        IsPause = on;
        var speed = reset ? GameCalc.BATTLE_SPEED[(int)GameCalc.GameSpeed.Normal] : GameCalc.SpeedValue;
        Time.Scale = on ? 0 : speed;
    }

    protected override void OnDestroy()
    {
        Tween.Stop(this);
        ally_list_.Clear();
        ally_list_all_.Clear();
        DeleteScreen();
        EnemyFactory.SafeDelete();
        DetailLog.SafeDelete();
        EffectManager.Clear();
        Pause(false, true);
    }

    void UpdateState()
    {
        switch (state_)
        {
            case State.Init when !Loader.System.Loading:
                Init();
                break;
            case State.BattleStart:
                state_ = State.None;
                StartRunIn();
                break;
            case State.JingleWait:
                WaitForJingle();
                break;
            case State.WaveStart:
                EnemyFactory.WaveInit();
                ShowWaveBanner();
                state_ = State.WaveStartWait;
                break;
            case State.WaveStartWait when WaveBannerOver:
                deck_.Enable = true;
                deck_arms_.Enable = true;
                state_ = State.Wave;
                break;
            case State.Wave:
                UpdateWave();
                break;
            case State.WaveEnd:
                UpdateWaveEnd();
                break;
            case State.WaveTransition:
                UpdateTransition();
                break;
            case State.BattleEnd or State.BattleExit:
                Finish(retired: state_ == State.BattleExit);
                break;
        }
    }

    void Init()
    {
        GridField.Init(GRID_X, GRID_Y, ae_terrain_leader_, ae_terrain_);
        GridField.TerrainTextVisible(false);
        GridField.Parent.Object.Active = true;
        GridField.SetWave(wave_cnt_);
        GridField.Parent.FadeOut(0);
        EnemyLineObj.Init(this);

        LeaderUnit = AddAlly<UnitShirine>(DeckInfo.LeaderUID, GridField.LeaderGrid);
        LeaderUnit.SpineTrans.LocalScale = new Vector3(LeaderScale, LeaderScale, 1);
        LeaderUnit.SpineObj.Visible = false;

        InitScreen();
        Ready = true;
        state_ = State.None;
    }

    T AddAlly<T>(long cuid, GridObj grid) where T : UnitAlly, new()
    {
        var ally = UnitAlly.Create<T>(cuid, this);
        ally_list_.Add(ally);
        ally_list_all_.Add(ally);
        grid.SetAlly(ally);

        // At once, because the effects of the character's entry are played at its figure.
        ally.SpineObj.UpdatePos(MainCam);
        return ally;
    }

    void UpdateWave()
    {
        ElapsedTime += Time.Delta;
        deck_arms_.Main();
        if (deck_arms_.IsArmsActive) return;

        // Comes before the test for a pause, because a drag pauses the battle and the hand must see the drag end.
        deck_.Main();
        if (IsPause) return;

        GridField.Main();
        foreach (var ally in ally_list_) ally.UpdateMain();
        foreach (var enemy in EnemyList) enemy.UpdateMain();
        foreach (var ally in ally_list_) ally.PostMain();
        foreach (var enemy in EnemyList) enemy.PostMain();
        EnemyFactory.Main();
        ally_list_.RemoveAll(static ally => ally.IsEnd);

        // The wave is tested first: a leader who falls together with the last enemy has cleared it.
        if (EnemyFactory.Annihilation) EndWave();
        else if (LeaderUnit.IsEnd) ToBattleEnd(State.BattleEnd);
        else if (IsExitChosen) ToBattleEnd(State.BattleExit);
    }

    void EndWave()
    {
        Pause(false, false);
        deck_.Stop();
        deck_arms_.Stop();
        EnemyLineObj.FadeOut(FadeSeconds);
        state_ = State.WaveEnd;
    }

    /// <summary>Lets everybody finish what they are doing, then goes on to the next wave or to the win.</summary>
    void UpdateWaveEnd()
    {
        // The menu can be tapped in the very frame in which the last enemy falls.
        if (IsPause) return;

        foreach (var ally in ally_list_) ally.UpdateMain();
        deck_arms_.Main();
        if (deck_arms_.IsArmsActive || !ally_list_.TrueForAll(static ally => ally.IsIdle)) return;

        EffectManager.Stop();
        if (wave_cnt_ == wave_max_)
        {
            IsWin = true;
            ToBattleEnd(State.BattleEnd);
            return;
        }

        current_trans_ = transition_[Next.BattleBgId == Current.BattleBgId ? 0 : 1];
        current_trans_.Start();
        state_ = State.WaveTransition;
    }

    void UpdateTransition()
    {
        current_trans_.Update();
        if (current_trans_.Active) return;
        wave_cnt_++;
        state_ = State.WaveStart;
    }

    void Finish(bool retired)
    {
        state_ = State.None;
        LeaveScreen();
        Tween.Delay(this, EndDelay, () =>
        {
            IsInterrupt = retired;
            IsEnd = !retired;
            Pause(false, true);
        });
    }
}
