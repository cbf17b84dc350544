using Engine;
using Network;
using Qv;

/// <summary>Waits for requests, and answers what requests tell about the device.</summary>
public static class WebUtility
{
    static readonly List<(Api Api, Task Task)> list_ = [];
    static string? idfa_;

    /// <summary>The advertising id is known, or refused.</summary>
    public static bool Ready => idfa_ != null;

    /// <summary>A desktop has no advertising id: that counts as refused.</summary>
    public static void Init() => idfa_ = "";

    /// <summary>
    /// Calls <paramref name="onEnd"/> once the request is done, in that same frame; <paramref name="onError"/> takes
    /// the place of the request's own error action.
    /// </summary>
    public static void Connect(Api api, Action<Api>? onEnd, Action? onError = null)
    {
        if (onError != null) api.OnError = onError;
        Task task = null!;
        task = Task.Create(() =>
        {
            if (!api.Error && !api.Done) return;
            task.Clear();
            list_.Remove((api, task));
            if (!api.Error) onEnd?.Invoke(api);
        }, Priority.USER_CONNECT_UPDATE);
        list_.Add((api, task));
    }

    /// <summary>Drops everybody who waits for one request.</summary>
    public static void Disconnect(Api api) => Drop(list_.FindAll(wait => wait.Api == api));

    /// <summary>Drops everybody who waits.</summary>
    public static void ConnectClear() => Drop([.. list_]);

    static void Drop(List<(Api Api, Task Task)> waits)
    {
        foreach (var wait in waits)
        {
            wait.Task.Clear();
            list_.Remove(wait);
        }
    }

    public static string GetIdfa() => idfa_!;

    public static string GetOs() => Sys.PlatformName;

    /// <summary>The local time as "yyyyMMddHHmmssfff".</summary>
    public static string GetDateString() => Clock.Now.ToString("yyyyMMddHHmmssfff");
}
