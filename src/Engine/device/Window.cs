namespace Engine;

/// <summary>The window's client area and its state.</summary>
public static class Window
{
    /// <summary>Size in pixels.</summary>
    public static int Width { get; internal set; } = 1920;

    public static int Height { get; internal set; } = 1080;

    /// <summary>In front and not minimised.</summary>
    public static bool Focused { get; internal set; } = true;

    /// <summary>Called between two steps after the size has changed.</summary>
    public static event Action? Resized;

    public static string Title { get; set; } = "";

    internal static string IconFile => Path.Combine(Resources.Root, "Window/Icon.png");

    internal static void Resize(int width, int height)
    {
        if (width < 1 || height < 1 || width == Width && height == Height) return;
        Width = width;
        Height = height;
        Resized?.Invoke();
    }

    /// <summary>Nobody of an ended game hears of the next one.</summary>
    internal static void Forget() => Resized = null;

    internal static void SetFocus(bool focused)
    {
        if (focused == Focused) return;
        Focused = focused;
        SceneLoop.Pause(!focused);
    }
}
