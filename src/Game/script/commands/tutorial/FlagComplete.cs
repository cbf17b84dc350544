namespace Script;

/// <summary>Reports a tutorial flag, unless it is held already.</summary>
public sealed class FlagComplete : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => UserData.Tutorial.Complete(reader.GetInt());

    public override bool Update(Qv.BinaryReader reader) => !Network.System.Active;
}
