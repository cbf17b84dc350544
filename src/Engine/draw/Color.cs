namespace Engine;

/// <summary>A colour of four components from 0 to 1.</summary>
public record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>From 0xRRGGBBAA.</summary>
    public static Color FromPacked(uint rgba) =>
        new((rgba >> 24) / 255f, (rgba >> 16 & 255) / 255f, (rgba >> 8 & 255) / 255f, (rgba & 255) / 255f);

    /// <summary>To 0xRRGGBBAA, each component rounded and held within 0 and 255.</summary>
    public readonly uint Packed => Byte(R) << 24 | Byte(G) << 16 | Byte(B) << 8 | Byte(A);

    static uint Byte(float value) => (uint)Math.Clamp(value * 255f + .5f, 0, 255);
}
