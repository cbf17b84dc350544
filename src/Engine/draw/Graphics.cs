using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One corner of a quad or a line, as it goes to the graphics card.</summary>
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

/// <summary>Immediate drawing inside a camera's <see cref="Camera.AfterRender"/>. Quads are collected and sent in one upload a frame.</summary>
public static class Graphics
{
    /// <summary>Sets shader, textures and pass for what follows. Equal neighbours share one draw call.</summary>
    public static void SetPass(Material material, int pass) => throw new NotImplementedException();

    /// <summary>Room for <paramref name="count"/> quads, four corners each, to be filled at once; valid until the next call.</summary>
    public static Span<Vertex> Quads(int count = 1) => throw new NotImplementedException();

    /// <summary>Room for lines, two ends each.</summary>
    public static Span<Vertex> Lines(int count = 1) => throw new NotImplementedException();

    /// <summary>Draws a mesh with the current pass.</summary>
    public static void DrawMesh(Mesh mesh, in Matrix4x4 transform) => throw new NotImplementedException();

    /// <summary>Clears the depth of the running camera; colours stay.</summary>
    public static void ClearDepth() => throw new NotImplementedException();

    /// <summary>Draw calls of the last picture.</summary>
    public static int DrawCalls { get; internal set; }

    /// <summary>Times a pass was set anew in the last picture.</summary>
    public static int PassChanges { get; internal set; }
}

/// <summary>Triangles that may change every frame.</summary>
public sealed class Mesh
{
    public Vertex[] Vertices = [];
    public int VertexCount;
    public ushort[] Triangles = [];
    public int TriangleIndexCount;
}
