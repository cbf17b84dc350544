using System.Threading;

namespace Qv;

/// <summary>Starts work on a pool thread.</summary>
public static class Thread
{
    public static void Start(WaitCallback callback) => ThreadUtility.Start(callback);
}
