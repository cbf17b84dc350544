// Hooks for profilers, consoles and logs. Only a development build would fill them: here they have no effect,
// and the game calls none. They stand together because they are nothing but names.

using Engine;

public static class ProfilingMeters
{
    public static void DebugOn() { }
    public static void OnDestroy() { }
}

public sealed class DebugConsole : Component
{
    public delegate void DebugOnGUI();

    public static void Set(string name, DebugOnGUI ongui, bool inwindow) { }
    public static void Clear(string name) { }
    public static void Create() { }
    public static void ClearAll() { }
}

public sealed class DebugBattleLog : Component
{
    public static void Log(string title, string log, UnitForce force) { }
    public static void Log(string title, string log) { }
}

public sealed class DebugLogApi
{
    public static void DebugOn() { }
}

public sealed class DebugLogMasterData
{
    public static void DebugOn() { }
}

public sealed class DebugPanel
{
    public static void DebugOn() { }
}

public static class DebugTutorial
{
    public static void DebugOn() { }
}

public sealed class DebuggerHelper
{
    public static bool UiKit_DebugOn;

    public static void Init() { }
    public static void OnDestroy() { }
}

// Screens have a Performance of their own.
namespace Profiling
{
    public sealed class Performance
    {
        public static void Start(string name, string group) { }
        public static void End(string name, string group) { }
        public static void DebugOn() { }
        public static void Init() { }
        public static void OnDestroy() { }
    }
}
