namespace Script;

/// <summary>
/// Lets the player play freely until the free box is open (0), the boxes can be left (1), or the result can (2).
/// </summary>
public sealed class BattleResultNextWait : BattleCommand
{
    static readonly Battle.TutorialState[] steps_ =
    [
        Battle.TutorialState.SelectRewardFirst,
        Battle.TutorialState.SelectRewardNext,
        Battle.TutorialState.ResultNext,
    ];

    Battle.TutorialState check_state_;
    bool done_;

    public override void Start(Qv.BinaryReader reader)
    {
        var step = reader.GetInt();
        done_ = Scene == null || step < 0 || step >= steps_.Length;
        if (done_) return;

        check_state_ = steps_[step];
        EventScript.Touch.OpenGate();
    }

    public override bool Update(Qv.BinaryReader reader)
    {
        if (done_) return true;

        // The script goes on a frame after the gate has closed.
        done_ = Reached(check_state_);
        if (done_) EventScript.Touch.End();
        return false;
    }
}
