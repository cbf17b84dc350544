public sealed class DebugLogApi
{
    public static void DebugOn() { }
}
