using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>What the machine answers about itself, and what it opens for the player.</summary>
public static class Device
{
    const int Japanese = 22, UnknownLanguage = 42;

    /// <summary>Longer than the short pause of a drag or a load.</summary>
    const float AwakeSeconds = 3;

    static float awakeFor;

    /// <summary>A random id, made once and kept on disk.</summary>
    public static string Id
    {
        get
        {
            var file = Path.Combine(Storage.DataFolder, "device");
            if (Storage.Read(file) is { Length: > 0 } known) return Encoding.UTF8.GetString(known);
            var made = Guid.NewGuid().ToString("N");
            // Without room for it the next request has another one, which harms nobody.
            Storage.Try(() => Storage.Write(file, made));
            return made;
        }
    }

    /// <summary>The machine's name, or "PC".</summary>
    public static string Model => Environment.MachineName is { Length: > 0 } name ? name : "PC";

    /// <summary>Number of the system language: Japanese 22, unknown 42.</summary>
    public static unsafe int Language
    {
        get
        {
            using var locales = SDL_GetPreferredLocales();
            return locales is { Count: > 0 } && Marshal.PtrToStringUTF8((nint)locales[0].language) == "ja"
                ? Japanese
                : UnknownLanguage;
        }
    }

    /// <summary>The machine is reached by a mobile network alone, whose data may cost the player.</summary>
    public static bool OnMobileNetwork
    {
        get
        {
            var used = NetworkInterface.GetAllNetworkInterfaces()
                .Where(card =>
                    card.OperationalStatus == OperationalStatus.Up
                        && card.NetworkInterfaceType != NetworkInterfaceType.Loopback)
                .ToArray();
            return used.Length > 0
                && used.All(card =>
                    card.NetworkInterfaceType is NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2);
        }
    }

    /// <summary>0 to 1, negative when unknown.</summary>
    public static unsafe float Battery
    {
        get
        {
            int percent;
            SDL_GetPowerInfo(null, &percent);
            return percent < 0 ? -1 : percent / 100f;
        }
    }

    /// <summary>Whether the screen does not go to sleep.</summary>
    public static bool KeepsAwake => awakeFor > 0;

    /// <summary>
    /// Keeps the screen from going to sleep for the next seconds. Whatever the player watches without touching anything
    /// calls it in each step.
    /// </summary>
    public static void StayAwake() => awakeFor = AwakeSeconds;

    /// <summary>Once a frame. Nobody watches a window that is not seen.</summary>
    internal static void Update(bool seen)
    {
        awakeFor -= Time.UnscaledDelta;
        var awake = KeepsAwake && seen;
        if (awake != SDL_ScreenSaverEnabled()) return;
        if (awake) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    /// <summary>
    /// Shows a message in a box of the system and waits for the player. It needs nothing of the game, so it can tell
    /// why the game ends. Without a display nothing happens.
    /// </summary>
    public static unsafe void Alert(string title, string message)
    {
        // The program that shows the box on a Linux desktop would complain in the terminal.
        string[] displays = ["DISPLAY", "WAYLAND_DISPLAY"];
        if (OperatingSystem.IsLinux() && displays.All(name => Environment.GetEnvironmentVariable(name) is null or ""))
            return;
        // Without this file SDL's own box would end the program on the spot.
        if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libXrandr.so.2", out _)) return;
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);
    }

    /// <summary>Called with each page that is opened; without a window nothing else happens then.</summary>
    public static event Action<string>? PageOpened;

    /// <summary>
    /// Opens a page in the system's browser. Only http and https; anything else is refused and answers false.
    /// </summary>
    public static bool OpenPage(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page)
            || page.Scheme != Uri.UriSchemeHttp && page.Scheme != Uri.UriSchemeHttps)
            return false;
        PageOpened?.Invoke(page.AbsoluteUri);
        return App.Platform is HeadlessPlatform or null || SDL_OpenURL(page.AbsoluteUri);
    }
}
