namespace IAP;

/// <summary>The purchase service. A desktop has no store: it is ready at once and nothing is ever pending.</summary>
public static class InAppPurchase
{
    public static bool IsReady { get; private set; }

    /// <summary>The last purchase, restore or start-up has finished.</summary>
    public static bool Done { get; private set; }

    /// <summary>A purchase report waits for the server's answer.</summary>
    public static bool IsRestore => false;

    /// <summary>Name of the last reported pack.</summary>
    public static string Name => "";

    public static void Init() => IsReady = Done = true;

    public static void Update() { }
}
