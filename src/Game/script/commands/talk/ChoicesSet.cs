namespace Script;

/// <summary>Shows choices and goes on where the taken one leads. Without any it goes on at once.</summary>
public sealed class ChoicesSet : CommandBase
{
    bool asks_;

    public override void Start(Qv.BinaryReader reader)
    {
        // A choice that has led straight here is still on the screen.
        EventScript.Choices.End();

        var choices = ScriptFile.ReadChoices(reader);
        asks_ = choices.Count > 0;
        foreach (var (caption, position) in choices) EventScript.Choices.AddSelectInfo(position, caption);
        if (asks_) EventScript.Choices.Start();
    }

    public override bool Update(Qv.BinaryReader reader)
    {
        if (!asks_) return true;
        if (EventScript.Choices.Tap) reader.Pos = EventScript.Choices.DecideLabel;
        return EventScript.Choices.Tap;
    }
}
