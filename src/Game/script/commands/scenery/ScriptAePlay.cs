namespace Script;

/// <summary>Repeats an animation in front of everything.</summary>
public sealed class ScriptAePlay : CommandBase
{
    public override void Start(Qv.BinaryReader reader) =>
        EventScript.ScriptAe.Start((Id.Ae)reader.GetInt(), (Id.Atlas)reader.GetInt());
}
