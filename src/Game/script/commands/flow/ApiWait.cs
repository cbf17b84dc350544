namespace Script;

/// <summary>Waits until nothing loads and every request has ended.</summary>
public sealed class ApiWait : CommandBase
{
    public override bool Update(Qv.BinaryReader reader) => !Loader.System.Loading && RequestsDone;
}
