namespace Script;

/// <summary>Freezes the battle but for one drag, and shows that drag until the player has made it.</summary>
public abstract class GuidedMove(Id.Ae guide) : BattleCommand
{
    Qv.AePlayer? ae_;
    bool begun_;

    public override void Start(Qv.BinaryReader reader)
    {
        begun_ = false;
        ae_ = Scene == null ? null : Player.Resources.Load(guide, Id.Atlas.Tutorial);
    }

    public override bool Update(Qv.BinaryReader reader)
    {
        if (Scene?.BattleCore is not { } battle || ae_ == null) return true;
        if (!ae_.Ready) return false;
        if (!begun_)
        {
            begun_ = true;
            EventScript.Touch.OpenGate();
            Freeze(battle);
            // The battle stands still meanwhile.
            ae_.UnscaleTime = true;
            Begin(ae_, battle);
            return false;
        }

        if (!Reached(Battle.TutorialState.Battle))
        {
            EventScript.Stage.Repeat(ae_, Qv.Layer.MAIN3);
            return false;
        }
        ae_.Stop();
        EventScript.Touch.End();
        return true;
    }

    protected abstract void Freeze(BattleCore battle);

    /// <summary>Starts the guide's animation.</summary>
    protected virtual void Begin(Qv.AePlayer guide, BattleCore battle) => guide.Play();
}
