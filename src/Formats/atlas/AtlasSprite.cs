using System.Text.RegularExpressions;

namespace Formats;

/// <summary>
/// One picture of an atlas: its box, the drawn part of the box as fractions (y up), and that part's texture
/// coordinates.
/// </summary>
public sealed partial record AtlasSprite(string Name, float Width, float Height, float X0, float Y0, float X1, float Y1,
    float U0, float V0, float U1, float V1)
{
    /// <summary>Lower sprites may be gauges, which cut their picture themselves.</summary>
    const int LowestFolded = 128;

    /// <summary>
    /// A large sprite that is named with its size, like "Window_1400x860", may be folded: equal columns in its middle
    /// are left out of the texture, and whoever draws it repeats the one that is left.
    /// </summary>
    public static bool MayFold(string name, float height) => height >= LowestFolded && SizedName().IsMatch(name);

    /// <summary>The share of the drawn part's width that is folded away; 0 for most sprites.</summary>
    public float Folded(int textureWidth)
    {
        var drawn = (X1 - X0) * Width;
        var missing = MathF.Round(drawn - (U1 - U0) * textureWidth);
        return missing > 0 && MayFold(Name, Height) ? missing / drawn : 0;
    }

    [GeneratedRegex(@"_\d+x\d+$")]
    private static partial Regex SizedName();
}
