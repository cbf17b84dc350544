using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The one native window with its drawing context, seen or unseen.</summary>
internal static unsafe class SdlWindow
{
    /// <summary>The height that a desktop's title bar needs at scale 1.</summary>
    const int TitleBar = 40;

    /// <summary>The kinds of display on Linux, and the files of the system without which SDL doesn't see them.</summary>
    static readonly (string Variable, string[] Files)[] displays =
    [
        ("DISPLAY", ["libX11.so.6", "libXext.so.6"]),
        ("WAYLAND_DISPLAY",
            ["libwayland-client.so.0", "libwayland-cursor.so.0", "libwayland-egl.so.1", "libxkbcommon.so.0"]),
    ];

    static SDL_GLContextState* context;

    public static SDL_Window* Handle { get; private set; }

    /// <summary>Whether the open window is the one that nobody sees.</summary>
    public static bool Unseen { get; private set; }

    /// <summary>A window on the desktop.</summary>
    public static void Open(string title, int width, int height)
    {
        Close();
        SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
        // Where the desktop runs on Wayland, its stand-in for X11 would only enlarge a small picture.
        if (Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 })
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "wayland,x11"u8);
        Unseen = false;
        Create(title, width, height,
            SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
    }

    /// <summary>
    /// Needs no display. It stays open between two engines, since opening it is most of a small test's time.
    /// </summary>
    public static void OpenUnseen()
    {
        if (Handle != null && Unseen) return;
        Close();
        SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "offscreen"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        Unseen = true;
        Create("", 16, 16, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
    }

    public static void Close()
    {
        if (Handle == null) return;
        Gpu.Stop();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(Handle);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        context = null;
        Handle = null;
    }

    /// <summary>
    /// The size by the scale that the player has set for the display, and no larger than what its bars leave.
    /// </summary>
    static (int Width, int Height) Fit(float width, float height)
    {
        var display = SDL_GetPrimaryDisplay();
        var scale = SDL_GetDisplayContentScale(display) is > 0 and var found ? found : 1;
        SDL_Rect room;
        if (SDL_GetDisplayUsableBounds(display, &room) && room.w > 0 && room.h > 0)
        {
            scale = Math.Min(scale, Math.Min(room.w / width, (room.h - TitleBar * scale) / height));
        }
        return ((int)(width * scale), (int)(height * scale));
    }

    static string MissingFiles()
    {
        var missing = displays
            .Where(static display => Environment.GetEnvironmentVariable(display.Variable) is { Length: > 0 })
            .SelectMany(static display => display.Files)
            .Where(static file => !NativeLibrary.TryLoad(file, out _));
        return string.Join(", ", missing) is { Length: > 0 } files ? $" These system files are missing: {files}." : "";
    }

    static void Create(string title, int width, int height, SDL_WindowFlags flags)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new PlatformException($"No display to open a window on ({SDL_GetError()}).{MissingFiles()}");
        try
        {
            if (!Unseen) (width, height) = Fit(width, height);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
            Handle = SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (Handle == null) throw new PlatformException($"The window can't be opened ({SDL_GetError()}).");
            context = SDL_GL_CreateContext(Handle);
            if (context == null)
                throw new PlatformException($"The graphics driver offers no OpenGL 3.3 ({SDL_GetError()}).");
            Gpu.Start(static name => SDL_GL_GetProcAddress(name));
        }
        catch
        {
            if (Handle != null) SDL_DestroyWindow(Handle);
            Handle = null;
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            throw;
        }
    }
}
