/// <summary>Covers the screen while one scene is left and the next one comes.</summary>
public static class LoaderScreen
{
    public enum Mode
    {
        None,
        Fade,
        Screen,
        Count,
    }

    public static bool IsBusy { get; private set; }

    public static void Init() { }

    public static void Out(Mode mode, float time) { }

    public static void In(Mode mode, float time) { }

    public static void Clear() { }

    public static void OnDestroy() { }
}
