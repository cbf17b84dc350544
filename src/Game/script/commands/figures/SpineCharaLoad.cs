namespace Script;

/// <summary>Loads a figure and waits for it. It is hidden at first.</summary>
public sealed class SpineCharaLoad : FigureCommand
{
    EventScript.Character figure_;

    public override void Start(Qv.BinaryReader reader)
    {
        var name = ReadName(reader);
        EventScript.Character.Add(name);
        figure_ = EventScript.Character.Find(name)!;
        if (figure_.Resume.Id < 0) Player.Fail($"there is no figure {name}");
        else figure_.Start();
    }

    public override bool Update(Qv.BinaryReader reader) => figure_.Ready;
}
