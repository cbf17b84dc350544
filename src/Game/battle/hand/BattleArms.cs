using QvUtil;
using Layers = AeId.Battle;
using Touch = Qv.Touch;

/// <summary>
/// The leader's arms, shown as cards that the player drags onto the board. The whole board waits while one is used.
/// </summary>
public sealed class BattleArms : ISafeDelete
{
    public enum State
    {
        None,
        Idle,
        ArmsDrag,
        ArmsExec,
        ArmsWait,
        TutorialIdle,
        TutorialDrag,
    }

    static readonly int[] ARMS_LAYER = [Layers.BattleCardItem01, Layers.BattleCardItem02, Layers.BattleCardItem03];

    readonly BattleCore battle_;
    readonly Qv.AePlayer ae_;
    readonly UIDetailArms ui_detail_arms_;
    readonly ArmsCutIn cut_in_;

    /// <summary>The team's arms without its empty slots.</summary>
    readonly List<UIArmsCard> arms_cards_ = [];

    /// <summary>The cells that are lit at present.</summary>
    readonly List<GridObj> grids_ = [];

    UIArmsCard select_arms_;
    GridObj? hit_grid_;
    State state_;
    bool enable_;

    public BattleArms(Qv.AePlayer ae, Qv.Atlas atlas, BattleCore battle)
    {
        ae_ = ae;
        battle_ = battle;
        ui_detail_arms_ = new(atlas);
        cut_in_ = new(battle.DeckInfo.Leader, atlas);

        var slots = Math.Min(MasterData.Constants[Id.CONSTANTS.DECK_ARMS_MAX], ARMS_LAYER.Length);
        foreach (var (pos, uid) in battle.DeckInfo.ArmsUIDs.Take(slots).Index())
            if (uid > 0) arms_cards_.Add(new(atlas, UserData.Arms[uid], battle, pos));
    }

    public bool Enable
    {
        get => enable_;
        set
        {
            enable_ = value;
            if (!value) Field.ChangeColors(null, false);
            // Arms in use keep their target, even when the input is switched off meanwhile.
            else if (!IsArmsActive) hit_grid_ = null;
        }
    }

    /// <summary>True from the drop until the strike has ended.</summary>
    public bool IsArmsActive { get; set; }

    public bool IsDrag => state_ == State.ArmsDrag;
    public bool IsTutorial => state_ is State.TutorialIdle or State.TutorialDrag;

    internal IReadOnlyList<UIArmsCard> Cards => arms_cards_;

    GridField Field => battle_.GridField;

    bool IsHeld => state_ is State.ArmsDrag or State.TutorialDrag;

    public void LoadAssets()
    {
        foreach (var card in arms_cards_) EffectManager.LoadAction(card.Arms.Mst.action);
    }

    public void Init()
    {
        foreach (var (card, layer) in arms_cards_.Zip(ARMS_LAYER))
        {
            ae_[layer].AePlayer = card.Ae;
            card.Init();
        }
        Enable = true;
        state_ = State.Idle;
    }

    public void Main()
    {
        if (!enable_) return;
        if (Touch.Interrupted(0)) CancelDrag();
        switch (state_)
        {
            case State.Idle or State.TutorialIdle:
                foreach (var card in arms_cards_) card.Main();
                LookForDrag();
                // A quick hand drags and drops within one frame.
                if (IsHeld) Follow();
                break;
            case State.ArmsDrag or State.TutorialDrag:
                Follow();
                break;
            case State.ArmsExec:
                battle_.DetailLog.UseArms(select_arms_.Arms.UID);
                select_arms_.Use(hit_grid_!);
                state_ = State.ArmsWait;
                break;
            case State.ArmsWait:
                WaitForStrike();
                break;
        }
    }

    public void Disp()
    {
        foreach (var card in arms_cards_) card.Lock(!Listens(card));
        ui_detail_arms_.Disp();
        cut_in_.Disp();
    }

    /// <summary>Ends a drag as if the finger had lifted beside the board.</summary>
    public void CancelDrag()
    {
        if (IsHeld) EndDrag(state_ == State.TutorialDrag ? State.TutorialIdle : State.Idle);
    }

    /// <summary>Ends whatever is going on, because the wave or the battle is over.</summary>
    public void Stop()
    {
        if (IsHeld) battle_.EndDrag();
        ui_detail_arms_.Stop();
        Enable = false;
        state_ = State.Idle;
    }

    public void Delete()
    {
        ISafeDelete[] parts = [.. arms_cards_, ui_detail_arms_, cut_in_];
        parts.SafeDelete();
    }

    public void Tutorial_ArmsSet() => state_ = State.TutorialIdle;

    public void SetSpineCutin()
    {
        state_ = State.None;
        battle_.LeaderUnit.VoicePlay(Id.VOICE_TYPE.BATTLE_ARMS);
        cut_in_.Play(() => state_ = State.ArmsExec);
    }

    void LookForDrag()
    {
        if (battle_.UIDeck.IsAsking) return;
        foreach (var card in arms_cards_)
        {
            if (!card.Enable || !card.Drag || !Listens(card)) continue;
            Touch.Take(0);
            select_arms_ = card;
            hit_grid_ = null;
            battle_.BeginDrag(card.Centre);
            ui_detail_arms_.Play(card);
            state_ = state_ == State.TutorialIdle ? State.TutorialDrag : State.ArmsDrag;
            return;
        }
    }

    bool Listens(UIArmsCard card) =>
        enable_ && battle_.IsMain && !IsArmsActive && (state_ != State.TutorialIdle || card.Pos == 0);

    void Follow()
    {
        if (Touch.Push(0)) Aim();
        if (BattleDeck.IsReleased) Release();
    }

    void Aim()
    {
        hit_grid_ = Field.GetPushGrid(true, false);
        grids_.Clear();
        if (hit_grid_ != null) Field.GetGridsByRange(grids_, hit_grid_.IntPos, select_arms_.Arms.Mst.range_type);
        Field.ChangeColors(grids_, true);
    }

    void Release()
    {
        if (hit_grid_ == null) CancelDrag();
        else Drop();
    }

    void Drop()
    {
        EndDrag(State.None);
        foreach (var enemy in battle_.EnemyList) enemy.UseArms();
        foreach (var ally in battle_.AllyList) ally.UseArms();
        IsArmsActive = true;
        SetSpineCutin();
    }

    /// <summary>Ends the drag. The battle goes on, unless the tutorial is still waiting for this move.</summary>
    void EndDrag(State next)
    {
        ui_detail_arms_.Stop();
        battle_.EndDrag();
        state_ = next;
        if (next != State.TutorialIdle) battle_.Pause(false, false);
    }

    void WaitForStrike()
    {
        var strike = select_arms_.Proc;
        strike.Main();
        if (strike.Active) return;
        strike.SetCoolTime();
        IsArmsActive = false;
        state_ = State.Idle;
    }
}
