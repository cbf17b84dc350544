using System.ComponentModel;
using System.Diagnostics;

namespace Engine;

/// <summary>Notices that the desktop, or else the window, shows after a delay while the game runs.</summary>
public static class Notifications
{
    record struct Notice(int Id, string Title, string Body, double Due);

    static readonly List<Notice> waiting = [];
    static int last;

    /// <summary>Title and text of a notice that is due and that the desktop does not show: the game draws it.</summary>
    public static event Action<string, string>? Due;

    public static int Send(string title, string body, double seconds)
    {
        waiting.Add(new(++last, title, body, Time.SinceStart + seconds));
        return last;
    }

    public static void Cancel(int id) => waiting.RemoveAll(notice => notice.Id == id);

    public static void CancelAll() => waiting.Clear();

    /// <summary>Once a frame.</summary>
    internal static void Update()
    {
        for (var i = 0; i < waiting.Count; i++)
        {
            var notice = waiting[i];
            if (notice.Due > Time.SinceStart) continue;
            waiting.RemoveAt(i--);
            if (App.Platform is HeadlessPlatform or null || !ShowOnDesktop(notice.Title, notice.Body))
                Due?.Invoke(notice.Title, notice.Body);
        }
    }

    /// <summary>
    /// By the small program that the desktop brings for it. The texts are arguments of their own, never part of a
    /// command.
    /// </summary>
    static bool ShowOnDesktop(string title, string body)
    {
        string[] command = OperatingSystem.IsLinux() ? ["notify-send", "--", title, body]
            : OperatingSystem.IsMacOS()
                ?
                [
                    "osascript", "-e", "on run texts", "-e",
                    "display notification (item 2 of texts) with title (item 1 of texts)", "-e", "end run", "--", title,
                    body,
                ]
            : [];
        if (command.Length == 0) return false;
        try
        {
            using var shown = Process.Start(command[0], command[1..]);
            return shown != null;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
