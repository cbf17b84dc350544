namespace Script;

/// <summary>Waits while a fade runs.</summary>
public sealed class FadeWait : CommandBase
{
    public override bool Update(Qv.BinaryReader reader) => !Qv.Fade.Check;
}
