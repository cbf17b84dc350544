namespace Network;

/// <summary>Starts a quest battle; its log id names the battle from then on.</summary>
public sealed class ApiBattleStart : Api<ApiBattleStart.ResultData>
{
    public const string method = "battle/start";

    public ApiBattleStart(long deckUid, int questId)
        : base(method, new SendData { deck_uid = deckUid, quest_id = questId }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long deck_uid;
        public int quest_id;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public long log_id; }
}
