namespace Script;

/// <summary>Shows the skip button, which leads to that place of the script.</summary>
public sealed class SkipButton : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => EventScript.Skip.Start(reader.GetInt());
}
