using System.ComponentModel;
using System.Diagnostics;

namespace Engine;

/// <summary>Notices that the desktop, or else the window, shows after a delay while the game runs.</summary>
public static class Notifications
{
    record struct Notice(int Id, string Title, string Body, double Due);

    static readonly List<Notice> waiting = [];

    /// <summary>Notices given to the desktop, which has not told yet whether it shows them.</summary>
    static readonly List<(Notice Notice, Process Program)> asked = [];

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
            if (App.Platform is not (HeadlessPlatform or null) && AskDesktop(notice.Title, notice.Body) is { } program)
                asked.Add((notice, program));
            else Due?.Invoke(notice.Title, notice.Body);
        }
        for (var i = 0; i < asked.Count; i++)
        {
            var (notice, program) = asked[i];
            if (!program.HasExited) continue;
            asked.RemoveAt(i--);
            // The program may be there although nothing on this desktop shows notices.
            if (program.ExitCode != 0) Due?.Invoke(notice.Title, notice.Body);
            program.Dispose();
        }
    }

    /// <summary>
    /// Starts the small program that the desktop brings for it; null when there is none. The texts are arguments of
    /// their own, never part of a command.
    /// </summary>
    static Process? AskDesktop(string title, string body)
    {
        string[] command = OperatingSystem.IsLinux()
            ? ["notify-send", "-a", Window.Title, "-i", Window.IconFile, "--", title, body]
            : OperatingSystem.IsMacOS()
                ?
                [
                    "osascript", "-e", "on run texts", "-e",
                    "display notification (item 2 of texts) with title (item 1 of texts)", "-e", "end run", "--", title,
                    body,
                ]
            : [];
        if (command.Length == 0) return null;
        try
        {
            return Process.Start(command[0], command[1..]);
        }
        catch (Win32Exception)
        {
            return null;
        }
    }
}
