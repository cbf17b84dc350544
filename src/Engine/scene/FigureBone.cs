namespace Engine;

/// <summary>Parents stand before their children.</summary>
public sealed class FigureBone
{
    public string Name = "";
    public int Parent = -1;

    /// <summary>Pivot.</summary>
    public float X, Y;

    /// <summary>
    /// Degrees counter-clockwise in the character's resting pose, before any movement; pictures are given unturned.
    /// </summary>
    public float Turn;

    /// <summary>Follows the place of its parent but not its turn, like a cup that is held level.</summary>
    public bool Upright;
}
