using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Asks a Wayland desktop when it takes the window's pictures: always at the same moment between two refreshes of the
/// screen, and not at all while the window can't be seen.
/// </summary>
internal static unsafe partial class WaylandSurface
{
    const string Library = "libwayland-client.so.0";

    /// <summary>The number of the request "frame" among those of a surface.</summary>
    const uint FrameRequest = 3;

    /// <summary>
    /// Seconds without an answer after which the window counts as hidden. One picture is then drawn in as many seconds,
    /// in case that the answer was lost.
    /// </summary>
    const double Patience = 1;

    static nint surface, answerKind;
    static nint* events;
    static bool asked;
    static long askedAt, pictureAt;

    /// <summary>When a picture was taken last, in milliseconds of the machine's clock; they start over.</summary>
    static uint? takenAt;

    public static bool IsUsed => surface != 0;

    /// <summary>Whether a picture would be drawn for nobody.</summary>
    public static bool Hidden => asked && Since(askedAt) > Patience && Since(pictureAt) < Patience;

    /// <summary>Does nothing for the window of another system.</summary>
    public static void Follow(SDL_Window* window)
    {
        surface = SDL_GetPointerProperty(
            SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WAYLAND_SURFACE_POINTER, 0);
        if (!IsUsed || events != null) return;
        answerKind = NativeLibrary.GetExport(NativeLibrary.Load(Library), "wl_callback_interface");
        // The library keeps the address of the table.
        events = (nint*)NativeMemory.Alloc((nuint)sizeof(nint));
        *events = (nint)(delegate* unmanaged[Cdecl]<nint, nint, uint, void>)&Answer;
    }

    public static void Forget()
    {
        surface = 0;
        asked = false;
        takenAt = null;
    }

    /// <summary>Call it just before a picture is handed over.</summary>
    public static void BeforePicture()
    {
        if (!IsUsed) return;
        pictureAt = Stopwatch.GetTimestamp();
        if (asked) return;
        askedAt = pictureAt;
        asked = true;
        nint made = 0;
        var answer = Request(surface, FrameRequest, &made, answerKind);
        _ = Listen(answer, events, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Answer(nint data, nint answer, uint milliseconds)
    {
        Destroy(answer);
        asked = false;
        takenAt = milliseconds;
    }

    /// <summary>
    /// How many nanoseconds the last picture waited until the desktop took it, give or take some refreshes. Null when
    /// it has taken none since the last question.
    /// </summary>
    public static double? Waited()
    {
        if (takenAt is not { } taken) return null;
        takenAt = null;
        var handedOver = pictureAt * (1e3 / Stopwatch.Frequency);
        return (unchecked((int)(taken - (uint)(long)handedOver)) - handedOver % 1) * 1e6;
    }

    static double Since(long time) => Stopwatch.GetElapsedTime(time).TotalSeconds;

    [LibraryImport(Library, EntryPoint = "wl_proxy_marshal_array_constructor")]
    private static partial nint Request(nint proxy, uint number, nint* arguments, nint kind);

    [LibraryImport(Library, EntryPoint = "wl_proxy_add_listener")]
    private static partial int Listen(nint proxy, nint* events, nint data);

    [LibraryImport(Library, EntryPoint = "wl_proxy_destroy")]
    private static partial void Destroy(nint proxy);
}
