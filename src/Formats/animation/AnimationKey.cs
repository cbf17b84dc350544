using System.Runtime.InteropServices;

namespace Formats;

/// <summary>
/// One keyframe. Which fields count, and what they mean, depends on the layer's kind; the others are 0.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public record struct AnimationKey
{
    /// <summary>First frame on which the key holds.</summary>
    public short Frame;

    /// <summary>Packed 0xRRGGBBAA.</summary>
    public uint Color;

    /// <summary>
    /// Particles: the colour at the end of their life. Text: the signed rotation, 65536 to a full turn.
    /// </summary>
    public uint Color2;

    public float XX, XY, XZ, XW, YX, YY, YZ, YW, WX, WY, WZ, WW;

    /// <summary>The twelve numbers as a row, in the order of their declaration.</summary>
    internal static Span<float> Numbers(ref AnimationKey key) => MemoryMarshal.CreateSpan(ref key.XX, 12);
}
