using Touch = Qv.Touch;

// A slot's way under the finger: from the hand over the board to its cell, or back.
public sealed partial class BattleDeck
{
    readonly FigureCarrier carrier_ = new();
    readonly ReplaceWindow replace_ = new();
    readonly UIDetailChara ui_detail_chara_;
    readonly UIDetailCard ui_detail_card_;

    /// <summary>The cells that are lit at present.</summary>
    readonly List<GridObj> grids_ = [];

    /// <summary>The slot that the player holds.</summary>
    UIHand select_hand_;

    GridObj? hit_grid_;

    /// <summary>
    /// Whether the question about a replacement is open. HUD and arms take no touches then, or they could end the pause
    /// behind it.
    /// </summary>
    public bool IsAsking => replace_.IsShown;

    /// <summary>
    /// The drag has ended. One frame after the finger has lifted is too late: it may be down again, on a button.
    /// </summary>
    internal static bool IsReleased => Touch.End(0) || !Touch.Push(0);

    bool CardFits => hit_grid_ is { Card: null } && CheckPutEnable(select_hand_);

    /// <summary>Ends a drag as if the finger had lifted beside the board.</summary>
    public void CancelDrag()
    {
        if (state_ is not (State.CharaDrag or State.CardDrag or State.TutorialDrag)) return;
        EndDrag(state_ == State.TutorialDrag ? State.TutorialIdle : State.Idle);
    }

    void UpdateDrag()
    {
        if (Touch.Interrupted(0)) CancelDrag();
        // A quick hand drags and drops within one frame.
        if (state_ is State.Idle or State.TutorialIdle) LookForDrag();
        switch (state_)
        {
            case State.CardDrag:
                if (Touch.Push(0)) AimCard();
                if (IsReleased) DropCard();
                break;
            case State.CharaDrag or State.TutorialDrag:
                if (Touch.Push(0)) AimChara();
                if (IsReleased) DropChara();
                break;
            case State.CharaExchange:
                WaitForAnswer();
                break;
        }
    }

    void LookForDrag()
    {
        foreach (var hand in ui_hands_)
        {
            if (!hand.Enable || !hand.Drag || !Listens(hand)) continue;
            BeginDrag(hand);
            return;
        }
    }

    /// <summary>Close-ups and arms hold back the hand; the tutorial asks for its first slot.</summary>
    bool Listens(UIHand hand) =>
        enable_ && battle_.IsMain && !battle_.UIArms.IsArmsActive && (state_ != State.TutorialIdle || hand.Pos == 0);

    void BeginDrag(UIHand hand)
    {
        Touch.Take(0);
        select_hand_ = hand;
        hit_grid_ = null;
        battle_.BeginDrag(hand.Centre);
        if (hand.CardUID > 0)
        {
            ui_detail_card_.Play(hand);
            state_ = State.CardDrag;
            return;
        }

        carrier_.Take(hand.Spine!);
        hand.IsDrag = true;
        ui_detail_chara_.Play(hand);
        Field.TerrainTextVisible(true);
        state_ = state_ == State.TutorialIdle ? State.TutorialDrag : State.CharaDrag;
    }

    void AimCard()
    {
        hit_grid_ = Field.GetPushGrid(true, false);
        grids_.Clear();
        if (hit_grid_ != null) grids_.Add(hit_grid_);
        Field.ChangeColors(grids_, CardFits);
    }

    void DropCard()
    {
        if (CardFits)
        {
            // A character answers with its voice. A card has none, so it gets a sound.
            Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
            Put(select_hand_, hit_grid_!);
        }
        EndDrag(State.Idle);
    }

    void AimChara()
    {
        carrier_.Follow();
        hit_grid_ = Field.GetPushGrid(false, false);
        grids_.Clear();
        if (hit_grid_ != null)
        {
            Field.GetGridsByRange(grids_, hit_grid_.IntPos, select_hand_.Chara!.Range);
            grids_.Add(hit_grid_);
        }
        Field.ChangeColors(grids_, CheckPutEnable(select_hand_));
    }

    void DropChara()
    {
        if (hit_grid_ == null || !CheckPutEnable(select_hand_)) CancelDrag();
        else if (hit_grid_.Ally is { IsDead: false }) Ask();
        else
        {
            Put(select_hand_, hit_grid_);
            EndDrag(State.Idle);
        }
    }

    /// <summary>
    /// Asks whether to replace the ally. The battle stays paused and the figure dangles until the player has answered.
    /// </summary>
    void Ask()
    {
        replace_.Open();
        Field.TerrainTextVisible(false);
        battle_.DragLine.Object.Active = false;
        state_ = State.CharaExchange;
    }

    void WaitForAnswer()
    {
        if (replace_.ReadAnswer() is not { } yes) return;
        if (yes) Put(select_hand_, hit_grid_!);
        replace_.Close();
        EndDrag(State.Idle);
    }

    /// <summary>Ends the drag. The battle goes on, unless the tutorial is still waiting for this move.</summary>
    void EndDrag(State next)
    {
        PutBack();
        state_ = next;
        if (next != State.TutorialIdle) battle_.Pause(false, false);
    }

    void PutBack()
    {
        carrier_.Drop();
        ui_detail_chara_.Stop();
        ui_detail_card_.Stop();
        battle_.EndDrag();
        select_hand_.Reset();
        select_hand_ = null!;
    }
}
