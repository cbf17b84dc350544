namespace Engine;

/// <summary>One entry of a frame's draw list. Neighbours with equal state are one entry.</summary>
internal struct DrawCommand
{
    public DrawKind Kind;

    /// <summary>The first vertex of quads and lines, the first index of triangles, or the number of a view.</summary>
    public int First;

    /// <summary>The number of vertices, or of indices for triangles.</summary>
    public int Count;

    /// <summary>The depth that a clear leaves behind: 0 is the nearest, 1 the farthest.</summary>
    public float Depth;

    public DrawState State;
}
