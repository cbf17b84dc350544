namespace Engine;

internal enum DrawKind : byte
{
    /// <summary>What follows is drawn by the next camera.</summary>
    View,
    ClearDepth,
    Quads,
    Lines,
    Triangles,
}
