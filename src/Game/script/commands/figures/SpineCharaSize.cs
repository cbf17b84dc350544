namespace Script;

/// <summary>Sets a figure's size in percent.</summary>
public sealed class SpineCharaSize : FigureCommand
{
    public override void Start(Qv.BinaryReader reader)
    {
        var figure = ReadFigure(reader);
        var percent = reader.GetInt();
        figure?.Scale(percent);
    }
}
