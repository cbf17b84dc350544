namespace Script;

/// <summary>Shows a whole line of the tutorial's guide and waits for its tap.</summary>
public sealed class TutorialText : CommandBase
{
    /// <summary>Seconds in which the line takes no tap, so that a hasty player doesn't miss it.</summary>
    const float WaitTime = .5f;

    string text_;
    bool said_;

    public override void Start(Qv.BinaryReader reader)
    {
        text_ = reader.GetString();
        said_ = false;
        EventScript.TalkWindow.Start(ScriptWindowType.TALK_ON, true);
        EventScript.TalkWindow.SetName(EventScript.TalkWindow.GuideName);
    }

    public override bool Update(Qv.BinaryReader reader)
    {
        if (!EventScript.TalkWindow.TextComplete) return false;
        if (said_) return true;

        EventScript.TalkWindow.SetText(text_, WaitTime);
        said_ = true;
        return false;
    }
}
