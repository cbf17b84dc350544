public sealed class DebuggerHelper
{
    public static bool UiKit_DebugOn;

    public static void Init() { }
    public static void OnDestroy() { }
}
