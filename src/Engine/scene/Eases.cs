namespace Engine;

/// <summary>Shape of a change over time, from 0 to 1.</summary>
public delegate float Ease(float t);

/// <summary>The shapes that the game uses.</summary>
public static class Eases
{
    public static float Linear(float t) => t;

    public static float OutQuad(float t) => t * (2 - t);

    /// <summary>Slow at both ends.</summary>
    public static float InOut(float t) => t * t * (3 - 2 * t);
}
