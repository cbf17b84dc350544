namespace Script;

/// <summary>Covers the screen with black over so many frames. The black outlives the script.</summary>
public sealed class FadeOut : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => Qv.Fade.Out(reader.GetInt() / (float)Qv.Define.FRAME_RATE);
}
