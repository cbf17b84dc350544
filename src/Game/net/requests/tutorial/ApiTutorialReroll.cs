namespace Network;

/// <summary>Rolls the individual values of a summoned character again during the tutorial.</summary>
public sealed class ApiTutorialReroll : Api<ApiTutorialReroll.ResultData>
{
    public const string method = "tutorial/tutorial_reroll";

    public ApiTutorialReroll(long charaUid, long itemUid)
        : base(method, new SendData { chara_uid = charaUid, item_uid = itemUid }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long chara_uid;
        public long item_uid; // 0 pays with premium currency
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public bool success;
        public CommonCurrencyResultData? currency;
        public CommonItemResultData? item;
        public CommonCharaResultData chara;
        public int reroll_count;
    }
}
