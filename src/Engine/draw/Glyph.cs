namespace Engine;

/// <summary>
/// Metrics of one character at one size, in pixels from the pen on the baseline, and its four texture corners (lower
/// left, lower right, upper right, upper left).
/// </summary>
public struct Glyph
{
    public float MinX, MinY, Width, Height, Advance;
    public float U0, V0, U1, V1, U2, V2, U3, V3;
}
