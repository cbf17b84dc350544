namespace Script;

/// <summary>Shows (1) or hides a figure, with a fade of so many frames.</summary>
public sealed class SpineCharaDisp : FigureCommand
{
    /// <summary>Figures are drawn twice as large as a scene shows them.</summary>
    const int ShownPercent = 50;

    public override void Start(Qv.BinaryReader reader)
    {
        var figure = ReadFigure(reader);
        var show = reader.GetInt() == 1;
        var frames = reader.GetInt();
        if (figure == null) return;

        if (show)
        {
            figure.Disp(true);
            figure.Fade(100, frames, 0, null);
            figure.Scale(ShownPercent);
        }
        else if (frames <= 0) figure.Disp(false);
        else figure.Fade(0, frames, 100, () => figure.Disp(false));
    }
}
