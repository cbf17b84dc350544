/*
 * Overlays a float with its bytes, so setting one side changes the other; on a little-endian
 * machine 1f gives d0 to d3 as 0, 0, 128, 63.
 */
using System.Runtime.InteropServices;

namespace Qv;

/// <summary>A float and its four bytes in one place.</summary>
[StructLayout(LayoutKind.Explicit)]
public struct CastingFloat
{
    [FieldOffset(0)] public float f;
    [FieldOffset(0)] public byte d0;
    [FieldOffset(1)] public byte d1;
    [FieldOffset(2)] public byte d2;
    [FieldOffset(3)] public byte d3;

    public CastingFloat(float value) => f = value;

    public CastingFloat(byte b0, byte b1, byte b2, byte b3)
    {
        d0 = b0;
        d1 = b1;
        d2 = b2;
        d3 = b3;
    }
}
