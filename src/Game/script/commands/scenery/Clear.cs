namespace Script;

/// <summary>Empties the stage. Filter, touch waits and music stay.</summary>
public sealed class Clear : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => EndStage();

    internal static void EndStage()
    {
        EventScript.Bg.End();
        EventScript.Choices.End();
        EventScript.TalkWindow.End();
        EventScript.Skip.End();
        EventScript.Character.End();
        EventScript.ScriptAe.End();
    }
}
