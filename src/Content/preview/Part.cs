using Content.Pictures;
using Formats;

namespace Content.Preview;

/// <summary>One layout on the stage: its file, the sprites it may show, the frame and what stands in for the game's code.</summary>
public sealed class Part
{
    public string Name;
    public AnimationFile File;
    public IReadOnlyList<SpriteTable> Atlases;
    public int Frame;
    public float X, Y, Alpha = 1;

    /// <summary>Draws something that is no layout.</summary>
    public Action<SkiaSharp.SKCanvas> Other;

    /// <summary>What the code would set, by layer name.</summary>
    public readonly Dictionary<string, Fill> Fills = [];
}

/// <summary>What the game's code puts into a layer: a text or number, another sprite, an inner layout, a pressed look, or nothing at all.</summary>
public sealed class Fill
{
    public string Text, Sprite, SpriteAtlas;
    public Part Inner;
    public bool Hidden, Pressed;
}
