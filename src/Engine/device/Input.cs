namespace Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}

/// <summary>One finger in one step. Position in device pixels, origin at the bottom left.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, float X, float Y);

/// <summary>What the player did since the last step. The left mouse button is finger 0; the wheel makes two fingers pinch.</summary>
public static class Input
{
    /// <summary>A click shorter than a step still begins in one step and ends in the next.</summary>
    public static IReadOnlyList<Touch> Touches => throw new NotImplementedException();

    /// <summary>The back key (Escape) went down in this step.</summary>
    public static bool BackPressed { get; internal set; }

    /// <summary>Wheel movement of this step in notches; plus is away from the player.</summary>
    public static float Wheel { get; internal set; }

    /// <summary>Pointer position in device pixels, origin at the bottom left.</summary>
    public static float PointerX { get; internal set; }

    public static float PointerY { get; internal set; }
}
