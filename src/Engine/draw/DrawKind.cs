namespace Engine;

internal enum DrawKind : byte
{
    /// <summary>What follows is drawn by the next camera.</summary>
    View,
    ClearDepth,

    /// <summary>Keeps what lies under the next <see cref="Veil"/>, whose vertices it names; nothing if it names none.</summary>
    Keep,

    /// <summary>A quad of what was kept. Its corners are places on the screen, from -1 to 1.</summary>
    Veil,
    Quads,
    Lines,
    Triangles,
}
