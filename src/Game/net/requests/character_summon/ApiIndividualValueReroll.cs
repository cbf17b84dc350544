/*
 * Sends a character's uid and the means of payment, and receives the character with its new
 * values; ApiIndividualValueFix is the request that settles them.
 */
namespace Network;

/// <summary>Rolls the individual values of a summoned character again.</summary>
public sealed class ApiIndividualValueReroll : Api<ApiIndividualValueReroll.ResultData>
{
    public const string method = "character_summon/individual_value_reroll";

    public ApiIndividualValueReroll(long charaUid, long itemUid)
        : base(method, new SendData { chara_uid = charaUid, item_uid = itemUid }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long chara_uid;
        public long item_uid; // 0 pays with premium currency
    }

    /// <summary>
    /// currency and item can each be null, so test both before updating a balance. The rolled
    /// values are str, vit, tec and men of chara.
    /// </summary>
    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public CommonCurrencyResultData? currency;
        public CommonItemResultData? item;
        public CommonCharaResultData chara;
        public int reroll_count;
    }
}
