/*
 * Casts its one integer operand to a voice id, and adds no wait of its own.
 */
namespace Script;

/// <summary>Plays a voice.</summary>
public sealed class SoundVoicePlay : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => Sound.Voice.Play((Id.Voice)reader.GetInt());
}
