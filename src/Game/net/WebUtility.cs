using Network;

/// <summary>Waits for requests, and answers what requests tell about the device.</summary>
public static class WebUtility
{
    /// <summary>The advertising id is known, or refused.</summary>
    public static bool Ready => throw new NotImplementedException();

    public static void Init() => throw new NotImplementedException();

    /// <summary>Calls <paramref name="onEnd"/> once the request is done; <paramref name="onError"/> takes the place of the request's own error action.</summary>
    public static void Connect(Api api, Action<Api> onEnd, Action onError = null) => throw new NotImplementedException();

    /// <summary>Drops everybody who waits.</summary>
    public static void ConnectClear() => throw new NotImplementedException();

    public static string GetIdfa() => "";

    public static string GetOs() => "Android";

    /// <summary>The local time as "yyyyMMddHHmmssfff".</summary>
    public static string GetDateString() => throw new NotImplementedException();
}
