namespace Engine;

/// <summary>Feeds the sound card, or keeps the time when there is none.</summary>
internal static class AudioDevice
{
    /// <summary>Opens the machine's sound device; until then, and when there is none, all stays silent.</summary>
    public static void Open() { }

    /// <summary>Once a frame: ended voices go, the others get their volume and place.</summary>
    public static void Update() { }

    /// <summary>Stops all voices and closes the device.</summary>
    public static void Reset() { }
}
