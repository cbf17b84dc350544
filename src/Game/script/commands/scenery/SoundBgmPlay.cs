namespace Script;

/// <summary>Changes the music. It outlives the script.</summary>
public sealed class SoundBgmPlay : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => EventScript.Bgm.Play((Id.Bgm)reader.GetInt());
}
