namespace Script;

/// <summary>Shows (1) or hides a background: the first sprite of an atlas.</summary>
public sealed class BgDisp : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => EventScript.Bg.Start(reader.GetInt() == 1, reader.GetInt());
}
