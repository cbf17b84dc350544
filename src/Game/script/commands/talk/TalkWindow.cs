namespace Script;

/// <summary>Opens the talk window (0) and waits for it, or lets it go.</summary>
public sealed class TalkWindow : CommandBase
{
    bool opens_;

    public override void Start(Qv.BinaryReader reader)
    {
        opens_ = (ScriptWindowType)reader.GetInt() == ScriptWindowType.TALK_ON;
        EventScript.TalkWindow.Start(opens_ ? ScriptWindowType.TALK_ON : ScriptWindowType.TALK_OFF, false);
    }

    public override bool Update(Qv.BinaryReader reader) => !opens_ || EventScript.TalkWindow.TextComplete;
}
