namespace Script;

/// <summary>Types a line and waits for its tap. Opens the window first when the script has not.</summary>
public sealed class TalkText : CommandBase
{
    string text_;
    bool said_;

    public override void Start(Qv.BinaryReader reader)
    {
        text_ = reader.GetString();
        said_ = false;
        if (!EventScript.TalkWindow.IsOpen) EventScript.TalkWindow.Start(ScriptWindowType.TALK_ON, false);
    }

    public override bool Update(Qv.BinaryReader reader)
    {
        if (said_) return EventScript.TalkWindow.TextComplete;
        if (!EventScript.TalkWindow.IsOpen) return false;

        EventScript.TalkWindow.SetText(text_, 0);
        said_ = true;
        return false;
    }
}
