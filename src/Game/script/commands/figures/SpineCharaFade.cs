namespace Script;

/// <summary>Fades a figure from nothing to an opacity in percent.</summary>
public sealed class SpineCharaFade : FigureCommand
{
    public override void Start(Qv.BinaryReader reader)
    {
        var figure = ReadFigure(reader);
        var percent = reader.GetInt();
        var frames = reader.GetInt();
        figure?.Fade(percent, frames, 0, null);
    }
}
