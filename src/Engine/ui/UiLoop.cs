namespace Engine;

/// <summary>Turns the touches and keys of a step into gestures of the toolkit.</summary>
internal static class UiLoop
{
    /// <summary>After input was read, before the component updates.</summary>
    public static void Update() { }
}
