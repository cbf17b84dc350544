namespace Formats;

/// <summary>What a bundle holds, and so which object the game makes of it.</summary>
public enum BundleKind
{
    /// <summary>A text or bytes that the game reads by itself: animations, atlases, scripts.</summary>
    Bytes = 1,

    /// <summary>An Ogg Opus file.</summary>
    Sound = 2,

    /// <summary>A <see cref="TemplateFile"/>.</summary>
    Template = 3,

    /// <summary>A <see cref="FigureFile"/>.</summary>
    Figure = 4,

    /// <summary>A PNG file.</summary>
    Picture = 5,
}
