namespace Server;

/// <summary>Helpers that many rules use: constants, times as text, schedules.</summary>
public static class Rule
{
    public static int Constant(Id.CONSTANTS id) => MasterData.Constants[id];

    public static string Text(DateTime time) => time.ToString("yyyy-MM-dd HH:mm:ss");

    /// <summary>Whether the event runs now. An id without a schedule always does.</summary>
    public static bool Runs(int eventId, DateTime now) =>
        !MasterData.EventSchedule.ContainsKey(eventId) || MasterData.EventSchedule[eventId].IsActiveAt(now);
}
