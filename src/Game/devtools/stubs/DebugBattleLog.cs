using Engine;

public sealed class DebugBattleLog : Component
{
    public static void Log(string title, string log, UnitForce force) { }
    public static void Log(string title, string log) { }
}
