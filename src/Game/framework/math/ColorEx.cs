/*
 * Keeps a colour in one number and converts it to and from bytes, shares from 0 to 1 and the
 * engine's colour. The constructors and channel setters all work on that packed value, so equality
 * compares just this number. Multiplying adds 1 to the second factor and divides by 256, so that
 * 255 keeps a channel whole: 200 * 256 >> 8 is 200, and 128 times 128 gives 64.
 */
namespace Qv;

/// <summary>A colour packed as 0xRRGGBBAA.</summary>
public record struct ColorEx
{
    public static ColorEx White => new(0xFFFFFFFF);

    /// <summary>Opaque black.</summary>
    public static ColorEx Black => new(0x000000FF);

    public uint v;

    public ColorEx(uint packed) => v = packed;

    public ColorEx(byte r, byte g, byte b, byte a) => v = (uint)(r << 24 | g << 16 | b << 8 | a);

    /// <summary>Components from 0 to 1; what lies outside counts as the nearer end.</summary>
    public ColorEx(float r, float g, float b, float a) : this(Byte(r), Byte(g), Byte(b), Byte(a)) { }

    /// <summary>
    /// The mask empties the old byte before the new one is put in.
    /// </summary>
    public byte r { readonly get => (byte)(v >> 24); set => v = v & 0x00FFFFFF | (uint)value << 24; }

    public byte g { readonly get => (byte)(v >> 16); set => v = v & 0xFF00FFFF | (uint)value << 16; }

    public byte b { readonly get => (byte)(v >> 8); set => v = v & 0xFFFF00FF | (uint)value << 8; }

    public byte a { readonly get => (byte)v; set => v = v & 0xFFFFFF00 | value; }

    /// <summary>White with this alpha, 0 to 1.</summary>
    public static ColorEx Alpha(float a) => Alpha(Byte(a));

    public static ColorEx Alpha(byte a) => new(0xFFFFFF00 | a);

    /// <summary>
    /// All eight digits count: 0xFF0000 reads as 0x00FF0000, green with alpha 0.
    /// </summary>
    public static implicit operator ColorEx(uint packed) => new(packed);

    public static explicit operator uint(ColorEx color) => color.v;

    public static implicit operator Engine.Color(ColorEx color) => Engine.Color.FromPacked(color.v);

    public static implicit operator ColorEx(Engine.Color color) => new(color.R, color.G, color.B, color.A);

    /// <summary>Channel by channel; white changes nothing.</summary>
    public static ColorEx operator *(ColorEx x, ColorEx y) =>
        new((x.v >> 24) * ((y.v >> 24) + 1) >> 8 << 24
            | (x.v >> 16 & 255) * ((y.v >> 16 & 255) + 1) >> 8 << 16
            | (x.v >> 8 & 255) * ((y.v >> 8 & 255) + 1) >> 8 << 8
            | (x.v & 255) * ((y.v & 255) + 1) >> 8);

    public override readonly string ToString() => $"#{v:X8}";

    /// <summary>
    /// Fractions are cut off, not rounded: 0.5 gives 127.
    /// </summary>
    static byte Byte(float value) => (byte)global::System.Math.Clamp(value * 255, 0, 255);
}
