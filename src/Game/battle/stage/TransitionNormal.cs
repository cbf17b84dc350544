using Engine;

/// <summary>To the next wave in the same landscape: the allies run on the spot while it scrolls by.</summary>
public sealed class TransitionNormal(BattleCore battle) : TransitionBase(battle)
{
    const float Seconds = 2;

    /// <summary>How far the landscape scrolls, in widths of its picture.</summary>
    const float Scroll = .5f;

    public override void Start()
    {
        base.Start();
        dash_.Run(0, Seconds, Eases.InOutQuad);
        var bg = battle_.Bg;
        Tween.Value(battle_, bg.MoveX, bg.MoveX + Scroll, Seconds, bg.Move, Eases.InOutQuad, () =>
        {
            dash_.End();
            Arrive();
        });
    }
}
