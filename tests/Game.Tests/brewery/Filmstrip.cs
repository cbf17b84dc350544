using TestHost;

namespace Game.Tests.Brewery;

/// <summary>Several moments of the screen on one picture, two in a row, to look at.</summary>
sealed class Filmstrip
{
    const int Width = 960, Height = 540, Columns = 2;

    readonly GameHost game;
    readonly List<Picture> moments = [];

    /// <summary>Makes the window small until <see cref="Keep"/>.</summary>
    public Filmstrip(GameHost game)
    {
        this.game = game;
        game.Platform.Resize(Width, Height);
    }

    public void Add() => moments.Add(game.TakePicture());

    /// <summary>Saves it beside the other pictures of the tests.</summary>
    public void Keep(string name)
    {
        const int Line = Width * 4;
        var rows = (moments.Count + Columns - 1) / Columns;
        var sheet = new byte[Line * Columns * Height * rows];
        foreach (var (i, moment) in moments.Index())
            for (var y = 0; y < Height; y++)
                Array.Copy(moment.Rgba, y * Line, sheet, ((i / Columns * Height + y) * Columns + i % Columns) * Line,
                    Line);
        new Picture(Width * Columns, Height * rows, sheet).Save(Path.Combine(
            AppContext.BaseDirectory, "pictures", name + ".png"));
        game.Platform.Resize(2 * Width, 2 * Height);
    }
}
