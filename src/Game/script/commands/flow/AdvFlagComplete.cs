namespace Script;

/// <summary>Reports a story that waits to be played as complete, and takes its reward.</summary>
public sealed class AdvFlagComplete : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => UserData.Adventure.Complete(reader.GetInt());

    public override bool Update(Qv.BinaryReader reader) => !Loader.System.Loading && RequestsDone;
}
