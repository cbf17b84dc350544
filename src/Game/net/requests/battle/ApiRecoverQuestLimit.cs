namespace Network;

/// <summary>Restores the plays of a quest limit for an item or premium currency.</summary>
public sealed class ApiRecoverQuestLimit : Api<ApiRecoverQuestLimit.ResultData>
{
    public const string method = "battle/quest_limit_recover";

    public ApiRecoverQuestLimit(int questLimitId, long itemUid)
        : base(method, new SendData { quest_limit_id = questLimitId, item_uid = itemUid }) { }

    [WireRecord]
    public sealed class SendData
    {
        public int quest_limit_id;
        public long item_uid; // 0 pays with premium currency
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public int limit; // plays left
        public CommonCurrencyResultData? currency;
        public CommonItemResultData? item;
    }
}
