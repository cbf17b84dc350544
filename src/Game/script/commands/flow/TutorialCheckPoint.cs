namespace Script;

/// <summary>A mark for the script's author, without effect.</summary>
public sealed class TutorialCheckPoint : CommandBase
{
    public ScriptCheckPoint Point { get; private set; }

    public override void Start(Qv.BinaryReader reader) => Point = (ScriptCheckPoint)reader.GetInt();
}
