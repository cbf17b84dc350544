using Engine;

public sealed class DebugConsole : Component
{
    public delegate void DebugOnGUI();

    public static void Set(string name, DebugOnGUI ongui, bool inwindow) { }
    public static void Clear(string name) { }
    public static void Create() { }
    public static void ClearAll() { }
}
