namespace Script;

/// <summary>Ends the animation in front.</summary>
public sealed class ScriptAeStop : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => EventScript.ScriptAe.End();
}
