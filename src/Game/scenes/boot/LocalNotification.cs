using Engine;

/// <summary>Notices that come after a delay, as long as the game runs.</summary>
public static class LocalNotification
{
    public const string CHANNEL_ID = "id";

    /// <summary>
    /// A desktop needs no channel. This readies the strip in which the game shows a notice itself when the desktop has
    /// no program for it, or when that program fails.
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
