namespace Engine;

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
