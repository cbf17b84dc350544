namespace Script;

/// <summary>Plays a sound effect.</summary>
public sealed class SoundSePlay : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => Sound.Se.Play((Id.Se)reader.GetInt());
}
