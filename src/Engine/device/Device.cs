namespace Engine;

/// <summary>What the machine answers about itself, and what it opens for the player.</summary>
public static class Device
{
    /// <summary>A random id, made once and kept on disk.</summary>
    public static string Id => throw new NotImplementedException();

    /// <summary>The machine's name, or "PC".</summary>
    public static string Model => throw new NotImplementedException();

    /// <summary>Number of the system language: Japanese 22, unknown 42.</summary>
    public static int Language => throw new NotImplementedException();

    /// <summary>True while any network is up.</summary>
    public static bool NetworkReachable => throw new NotImplementedException();

    /// <summary>0 to 1, negative when unknown.</summary>
    public static float Battery => throw new NotImplementedException();

    /// <summary>While set, the screen does not go to sleep.</summary>
    public static bool KeepAwake { get; set; }

    /// <summary>Opens a page in the system's browser. Only http and https; anything else is refused and answers false.</summary>
    public static bool OpenPage(string address) => throw new NotImplementedException();
}

/// <summary>Notices that the desktop, or else the window, shows after a delay while the game runs.</summary>
public static class Notifications
{
    public static int Send(string title, string body, double seconds) => throw new NotImplementedException();

    public static void Cancel(int id) => throw new NotImplementedException();

    public static void CancelAll() => throw new NotImplementedException();
}
