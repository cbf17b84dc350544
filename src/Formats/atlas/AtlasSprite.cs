namespace Formats;

/// <summary>
/// One picture of an atlas: its box, the drawn part of the box as fractions (y up), and that part's texture
/// coordinates.
/// </summary>
public sealed record AtlasSprite(string Name, float Width, float Height, float X0, float Y0, float X1, float Y1,
    float U0, float V0, float U1, float V1);
