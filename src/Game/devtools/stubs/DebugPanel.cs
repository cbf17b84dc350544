public sealed class DebugPanel
{
    public static void DebugOn() { }
}
