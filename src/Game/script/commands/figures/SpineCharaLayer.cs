namespace Script;

/// <summary>Sets a figure's depth; 0 is in front.</summary>
public sealed class SpineCharaLayer : FigureCommand
{
    public override void Start(Qv.BinaryReader reader)
    {
        var figure = ReadFigure(reader);
        var depth = reader.GetInt();
        figure?.Layer(depth);
    }
}
