using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A real window with sound, mouse, keyboard and touch.</summary>
public sealed unsafe class WindowPlatform(string title, int width = 1280, int height = 720) : IPlatform
{
    const int SmallestWidth = 480, SmallestHeight = 270;

    readonly SdlEvents events = new();
    readonly Pace pace = new();
    string? shownTitle;
    ulong nextLook;
    long last;

    /// <summary>A window that can't be seen goes on playing.</summary>
    public bool WantsPicture => !events.Minimised && !WaylandSurface.Hidden;

    public void Open()
    {
        Font.ReadAhead();
        SDL_SetHint(SDL_HINT_APP_NAME, title);
        SDL_SetHint(SDL_HINT_APP_ID, "Tavelin"u8);
        // Signals are the program's own; SDL would end the loop behind its back.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        // The field shows the text that the input method composes, the system shows the list of candidates.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        // Else the screen would never go dark; see Device.StayAwake.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // The click that brings the window to the front counts.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        SdlWindow.Open(title, width, height);
        Log.Info($"Graphics: {Gpu.Card}");
        SDL_SetWindowMinimumSize(SdlWindow.Handle, SmallestWidth, SmallestHeight);
        SetIcon();
        WaylandSurface.Follow(SdlWindow.Handle);
        // Waiting inside the swap for a Wayland desktop that has ended would never end.
        SDL_GL_SetSwapInterval(WaylandSurface.IsUsed ? 0 : 1);
        Window.Title = shownTitle = title;
        Window.SetFocus(true);
        events.ReadSize();
        AudioDevice.Open();
    }

    static void SetIcon()
    {
        if (Storage.Read(Window.IconFile) is not { } png) return;
        fixed (byte* bytes = png)
        {
            var icon = SDL_LoadPNG_IO(SDL_IOFromConstMem((nint)bytes, (nuint)png.Length), true);
            if (icon == null) return;
            SDL_SetWindowIcon(SdlWindow.Handle, icon);
            SDL_DestroySurface(icon);
        }
    }

    public void Close()
    {
        WaylandSurface.Forget();
        SdlWindow.Close();
    }

    public void Poll()
    {
        if (!ReferenceEquals(Window.Title, shownTitle)) SDL_SetWindowTitle(SdlWindow.Handle, shownTitle = Window.Title);
        events.FollowTextInput();
        SDL_Event next;
        while (AudioDevice.LetsReadEvents && SDL_PollEvent(&next)) events.Take(next);
        Input.Advance();
    }

    public void BeginPicture() { }

    public void EndPicture()
    {
        WaylandSurface.BeforePicture();
        SDL_GL_SwapWindow(SdlWindow.Handle);
        Log.Reached("First picture");
    }

    public float NextStep(int framesPerSecond)
    {
        var now = SDL_GetTicksNS();
        if (now < pace.Due)
        {
            SDL_DelayNS((ulong)pace.Due - now);
            now = SDL_GetTicksNS();
        }
        if (now >= nextLook) FollowScreen(now, framesPerSecond);
        pace.Begin(now, WaylandSurface.Waited());
        // Time goes back only when a trial ends in which the machine seemed to have slept.
        var time = Uptime.Nanoseconds;
        var seconds = last == 0 ? 1f / framesPerSecond : Math.Max(time - last, 0) / 1e9f;
        last = time;
        return seconds;
    }

    /// <summary>Once a second, since the window may have been moved to another one.</summary>
    void FollowScreen(ulong now, int framesPerSecond)
    {
        nextLook = now + SDL_NS_PER_SECOND;
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(SdlWindow.Handle));
        var before = pace.Refreshes;
        pace.Follow(mode == null ? 0 : mode->refresh_rate, framesPerSecond, toldWhen: WaylandSurface.IsUsed);
        if (WaylandSurface.IsUsed || pace.Refreshes == before) return;
        if (!SDL_GL_SetSwapInterval(Math.Max(1, pace.Refreshes))) SDL_GL_SetSwapInterval(1);
    }
}
