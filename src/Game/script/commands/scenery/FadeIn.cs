namespace Script;

/// <summary>Lifts the black over so many frames.</summary>
public sealed class FadeIn : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => Qv.Fade.In(reader.GetInt() / (float)Qv.Define.FRAME_RATE);
}
