namespace Engine;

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
