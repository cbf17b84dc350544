using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A real window with sound, mouse, keyboard and touch.</summary>
public sealed unsafe class WindowPlatform(string title, int width = 1280, int height = 720) : IPlatform
{
    const int SmallestWidth = 480, SmallestHeight = 270;
    const string IconFile = "Window/Icon.png";

    readonly SdlEvents events = new();
    string? shownTitle;
    byte[]? picture;
    bool pictureAsked;
    ulong due;
    long last;

    /// <summary>A minimised window goes on playing unseen.</summary>
    public bool WantsPicture => !events.Minimised;

    public void Open()
    {
        Font.ReadAhead();
        SDL_SetHint(SDL_HINT_APP_NAME, title);
        // Signals are the program's own; SDL would end the loop behind its back.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        // The field shows the text that the input method composes, the system shows the list of candidates.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // The click that brings the window to the front counts.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        SdlWindow.Open(title, width, height);
        SDL_SetWindowMinimumSize(SdlWindow.Handle, SmallestWidth, SmallestHeight);
        SetIcon();
        SDL_GL_SetSwapInterval(1);
        Window.Title = shownTitle = title;
        Window.SetFocus(true);
        events.ReadSize();
        AudioDevice.Open();
    }

    static void SetIcon()
    {
        if (Storage.Read(Path.Combine(Resources.Root, IconFile)) is not { } png) return;
        fixed (byte* bytes = png)
        {
            var icon = SDL_LoadPNG_IO(SDL_IOFromConstMem((nint)bytes, (nuint)png.Length), true);
            if (icon == null) return;
            SDL_SetWindowIcon(SdlWindow.Handle, icon);
            SDL_DestroySurface(icon);
        }
    }

    public void Close() => SdlWindow.Close();

    public void Poll()
    {
        if (!ReferenceEquals(Window.Title, shownTitle)) SDL_SetWindowTitle(SdlWindow.Handle, shownTitle = Window.Title);
        events.FollowTextInput();
        SDL_Event next;
        while (SDL_PollEvent(&next)) events.Take(next);
        Input.Advance();
    }

    public void BeginPicture() { }

    public void EndPicture()
    {
        if (pictureAsked) picture = PictureBuffer.Read(Window.Width, Window.Height);
        pictureAsked = false;
        SDL_GL_SwapWindow(SdlWindow.Handle);
        Log.Reached("First picture");
    }

    public byte[] TakePicture()
    {
        pictureAsked = true;
        App.Step();
        return picture!;
    }

    public float NextStep(int framesPerSecond)
    {
        var period = 1_000_000_000UL / (ulong)framesPerSecond;
        var now = SDL_GetTicksNS();
        if (now < due)
        {
            SDL_DelayNS(due - now);
            now = SDL_GetTicksNS();
        }

        // A late step shortens the next wait a little; a long hold-up is not made up for.
        due = Math.Max(due, now - Math.Min(now, period / 4)) + period;
        // Time goes back only when a trial ends in which the machine seemed to have slept.
        var time = Uptime.Nanoseconds;
        var seconds = last == 0 ? 1f / framesPerSecond : Math.Max(time - last, 0) / 1e9f;
        last = time;
        return seconds;
    }
}
