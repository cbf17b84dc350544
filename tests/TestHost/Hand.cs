using System.Diagnostics;

namespace TestHost;

/// <summary>Moves the real mouse and presses the real keys of a virtual screen.</summary>
public static class Hand
{
    const string Tool = "/usr/bin/xdotool";

    public static bool IsThere =>
        OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") != null && File.Exists(Tool);

    /// <summary>
    /// Before every real window, even one that is never touched: a single one without it spoils the mouse for the whole
    /// process. The virtual screen would then report a quick click twice, or no movement.
    /// </summary>
    public static void Prepare() => SDL.SDL3.SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");

    /// <summary>
    /// Runs xdotool commands on the window with this title, which they call %1. The first typed letters may be lost
    /// when the keyboard lacks them.
    /// </summary>
    public static Process? Begin(string title, string actions)
    {
        var start = new ProcessStartInfo(Tool, $"search --name \"{title}\" {actions}");
        start.Environment["LC_ALL"] = "C.UTF-8";
        return Process.Start(start);
    }
}
