public static class DebugTutorial
{
    public static void DebugOn() { }
}
