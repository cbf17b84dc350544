namespace Engine;

/// <summary>The sound device. Without one everything keeps its time silently.</summary>
public static class Audio
{
    /// <summary>Of everything that is heard.</summary>
    public static float Volume { get; set; } = 1;

    /// <summary>False while the silent device stands in.</summary>
    public static bool Heard => AudioDevice.IsOpen;
}
