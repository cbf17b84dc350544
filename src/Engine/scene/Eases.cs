namespace Engine;

/// <summary>The shapes that the game uses.</summary>
public static class Eases
{
    public static float Linear(float t) => t;

    public static float OutQuad(float t) => t * (2 - t);

    public static float OutCubic(float t) => 1 - MathF.Pow(1 - t, 3);

    public static float OutQuart(float t) => 1 - MathF.Pow(1 - t, 4);

    /// <summary>Two parabolas that meet in the middle; steeper there than <see cref="InOut"/>.</summary>
    public static float InOutQuad(float t) => t < .5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);

    /// <summary>Slow at both ends.</summary>
    public static float InOut(float t) => t * t * (3 - 2 * t);
}
