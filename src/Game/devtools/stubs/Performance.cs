public sealed class Performance
{
    public static void Start(string name, string group) { }
    public static void End(string name, string group) { }
    public static void DebugOn() { }
    public static void Init() { }
    public static void OnDestroy() { }
}
