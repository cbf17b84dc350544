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
