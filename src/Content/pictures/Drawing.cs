using System.Security.Cryptography;
using System.Text;

namespace Content.Pictures;

/// <summary>One sprite before it is drawn: a whole SVG document, its box in pixels and where it comes from.</summary>
public sealed record Drawing(string Name, int Width, int Height, string Svg, string Path, int Line)
{
    /// <summary>Draws the sprite anew with another width and height; null for one that does not stretch.</summary>
    public Func<int, int, Drawing>? Resize { get; init; }

    /// <summary>Drawn a little smaller and lighter, as a button under a finger.</summary>
    public bool IsPressed { get; init; }

    /// <summary>
    /// Equal drawings have equal keys, whatever they are called. Not stored: a copy may have another document.
    /// </summary>
    public string Key => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Svg + IsPressed)));
}
