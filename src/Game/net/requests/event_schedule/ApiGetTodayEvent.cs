namespace Network;

/// <summary>Fetches the events of today.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiGetTodayEvent : Api<ApiGetTodayEvent.ResultData>
{
    public const string method = "event_schedule/get_today_event";

    public ApiGetTodayEvent() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord]
    public sealed class EventScheduleResultData
    {
        public int id;
        public string start;
        public string fin;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public EventScheduleResultData[] events; }
}
