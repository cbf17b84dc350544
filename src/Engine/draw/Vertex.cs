using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One corner of a quad or a line, as it is sent to the GPU.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public float X, Y, Z;

    /// <summary>0xRRGGBBAA</summary>
    public uint Color;

    public float U, V;

    public void Set(float x, float y, float z, float u, float v, uint color)
    {
        X = x;
        Y = y;
        Z = z;
        U = u;
        V = v;
        Color = color;
    }
}
