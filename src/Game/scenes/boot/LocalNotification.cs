using Engine;

/// <summary>The system's notices with a delay, on one channel.</summary>
public static class LocalNotification
{
    public const string CHANNEL_ID = "id";

    /// <summary>
    /// A desktop has one channel for each program, which needs no name. What it does not show, the game does.
    /// </summary>
    public static void CreateChannel(string title, string description) => NoticeStrip.Init();

    /// <summary>
    /// Shows the notice after the seconds and returns its id; <paramref name="repeats"/> has no effect.
    /// </summary>
    public static int Send(string title, string body, int seconds, bool repeats = false) =>
        Notifications.Send(title, body, seconds);

    public static void Cancel(int id) => Notifications.Cancel(id);

    public static void CancelAll() => Notifications.CancelAll();
}
