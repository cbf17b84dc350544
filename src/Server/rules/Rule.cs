namespace Server;

/// <summary>Small questions that many rules ask.</summary>
public static class Rule
{
    public static int Constant(Id.CONSTANTS id) => MasterData.Constants[id];

    public static string Text(DateTime time) => time.ToString("yyyy-MM-dd HH:mm:ss");

    /// <summary>Whether the event is on; what names no event always is.</summary>
    public static bool Runs(int eventId, DateTime now) =>
        !MasterData.EventSchedule.ContainsKey(eventId) || MasterData.EventSchedule[eventId].IsActiveAt(now);
}
