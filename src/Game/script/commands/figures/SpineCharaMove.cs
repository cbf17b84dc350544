namespace Script;

/// <summary>Moves a figure's feet to a place, over so many frames.</summary>
public sealed class SpineCharaMove : FigureCommand
{
    public override void Start(Qv.BinaryReader reader)
    {
        var figure = ReadFigure(reader);
        var (x, y) = (reader.GetInt(), reader.GetInt());
        var frames = reader.GetInt();
        figure?.Move(x, y, frames);
    }
}
