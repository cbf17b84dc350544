public static class ProfilingMeters
{
    public static void DebugOn() { }
    public static void OnDestroy() { }
}
