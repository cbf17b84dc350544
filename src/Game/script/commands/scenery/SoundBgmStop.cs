namespace Script;

/// <summary>Lets the music fade.</summary>
public sealed class SoundBgmStop : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => EventScript.Bgm.End();
}
