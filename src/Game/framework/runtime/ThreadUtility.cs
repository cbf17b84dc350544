using System.Threading;

/// <summary>Starts work on a pool thread.</summary>
public static class ThreadUtility
{
    public static void Start(WaitCallback callback) => Engine.Background.Run(() => callback(null));
}
