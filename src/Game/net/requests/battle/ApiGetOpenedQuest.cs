namespace Network;

/// <summary>Fetches what is open on the map, and how often each limited quest can still be played.</summary>
public sealed class ApiGetOpenedQuest : Api<ApiGetOpenedQuest.ResultData>
{
    public const string method = "battle/get_quest_list";

    public ApiGetOpenedQuest() : base(method, new SendData()) { }

    public enum QuestState
    {
        DISABLED,
        IS_NEW,
        ENABLED,
        COMPLETED,
    }

    [WireRecord] public sealed class SendData { }

    [WireRecord]
    public sealed class ResultQuestsData
    {
        public int id;
        public QuestState state;
    }

    [WireRecord]
    public sealed class ResultQuestLimitData
    {
        public int id;
        public int lmt; // plays left
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public int[]? fields;
        public int[]? places;
        public ResultQuestsData[]? quests;
        public ResultQuestLimitData[]? limits;
    }
}
