/*
 * Sends the held sake and a count, and receives the summoned characters as full records.
 */
namespace Network;

/// <summary>Summons characters with brewed sake.</summary>
public sealed class ApiCharacterSummon : Api<ApiCharacterSummon.ResultData>
{
    public const string method = "character_summon/lottery";

    public ApiCharacterSummon(long userSakeId, int count)
        : base(method, new SendData { user_sake_id = userSakeId, count = count }) { }

    [WireRecord]
    public sealed class SendData
    {
        /// <summary>
        /// A uid, not the sid that CommonSakeResultData also has.
        /// </summary>
        public long user_sake_id; // uid of the held sake
        public int count;
    }

    /// <summary>
    /// The sake's new quantity has no field here, so the reply alone can't update a held stack.
    /// </summary>
    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonCharaResultData[] charas; }
}
