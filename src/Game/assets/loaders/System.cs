namespace Loader;

/// <summary>The road by which screens get their assets. Every load returns its object at once; ask that for Ready, or wait while <see cref="Loading"/>.</summary>
public static class System
{
    /// <summary>Some load is pending. False from the frame after the last one has ended.</summary>
    public static bool Loading { get; set; }

    public static void Init() { }

    public static void OnDestroy() { }
}
