using System.Numerics;

namespace Engine;

internal enum DrawKind : byte
{
    /// <summary>The next camera begins.</summary>
    View,
    ClearDepth,
    Quads,
    Lines,
    Triangles,
}

/// <summary>One entry of a frame's list: neighbours of equal state are one entry.</summary>
internal struct DrawCommand
{
    public DrawKind Kind;

    /// <summary>First vertex of quads and lines, first index of triangles, place of a view.</summary>
    public int First;

    /// <summary>Vertices, or indices of triangles.</summary>
    public int Count;

    /// <summary>What a clear leaves: 0 is the nearest depth, 1 the farthest.</summary>
    public float Depth;

    public DrawState State;
}

/// <summary>All that a draw call depends on besides its vertices.</summary>
internal struct DrawState
{
    public ShaderPass Pass;
    public Texture? Main, Alpha;
    public Color Tint, Highlight;

    public readonly bool Matches(in DrawState other) =>
        Pass == other.Pass && Main == other.Main && Alpha == other.Alpha && Tint == other.Tint
        && Highlight == other.Highlight;
}

/// <summary>What a camera sets up before anything of it is drawn.</summary>
internal struct DrawView
{
    public Matrix4x4 ViewProjection;
    public ClearFlags Clear;
    public Color Background;
}
