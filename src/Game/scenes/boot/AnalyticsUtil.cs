/// <summary>
/// What a service for usage figures would hear. The game brings none, so nothing leaves this machine.
/// </summary>
public static class AnalyticsUtil
{
    /// <summary>An event without a value, or a property of the player with its new one.</summary>
    public static event Action<string, string?>? Told;

    public static void Init() => SetProperty("IDFA", WebUtility.GetIdfa());

    /// <summary>A character's link to the shop of its brand was opened.</summary>
    public static void EcOpen() => Told?.Invoke("EcOpen", null);

    public static void SetProperty(string name, string value) => Told?.Invoke(name, value);
}
