public sealed class DebugLogMasterData
{
    public static void DebugOn() { }
}
