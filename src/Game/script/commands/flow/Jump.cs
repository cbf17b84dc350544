namespace Script;

/// <summary>Goes on at another place of the script.</summary>
public sealed class Jump : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => reader.Pos = reader.GetInt();
}
