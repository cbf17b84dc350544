/*
 * Sends a character's long uid and a rank to debug_chara/chara_rank_change; the reply type adds no
 * fields, so a caller has to remember the rank it sent.
 */
namespace Network;

/// <summary>Changes the rank of an owned character.</summary>
public sealed class DebugApiChangeCharaRank : DebugApi<DebugApiChangeCharaRank.ResultData>
{
    public const string method = "debug_chara/chara_rank_change";

    public DebugApiChangeCharaRank(long charaUid, int rank)
        : base(method, new SendData { chara_uid = charaUid, rank = rank }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long chara_uid;
        public int rank;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}
