namespace Network;

/// <summary>The request queue: one request at a time, in the order of their construction.</summary>
public static class System
{
    static readonly Queue<Api> queue = new();
    static Api active;

    /// <summary>A request is on its way, waits for its turn or for the player's answer.</summary>
    public static bool Active { get; private set; }

    /// <summary>A window of the active request waits for the player.</summary>
    public static bool Error { get; set; }

    /// <summary>The account's secret id; empty before the account is known.</summary>
    public static string UserId { get; private set; } = "";

    /// <summary>The session of the last login; empty before it.</summary>
    public static string SessionId { get; private set; } = "";

    public static bool IsLogin => UserId != "";

    /// <summary>The first request may be sent.</summary>
    public static bool Ready => WebUtility.Ready;

    public static void Init() => throw new NotImplementedException();

    public static void OnDestroy() => throw new NotImplementedException();

    public static void SetUserId(string id) => UserId = id ?? "";

    public static void SetSessionId(string id) => SessionId = id ?? "";

    /// <summary>Takes a new request into the queue.</summary>
    public static void SetApi(Api api)
    {
        if (Active) queue.Enqueue(api);
        else (active, Active) = (api, true);
    }

    /// <summary>The active request has ended: the next one follows.</summary>
    public static void EndApi()
    {
        Active = queue.TryDequeue(out active);
    }

    /// <summary>Drops every request without telling it.</summary>
    public static void ClearApi()
    {
        queue.Clear();
        (active, Active) = (null, false);
    }
}
