/*
 * Sends a rank to debug_user/user_rank_change; the reply type holds exp and not the rank, so a
 * caller works from that.
 */
namespace Network;

/// <summary>Changes the player's rank.</summary>
public sealed class DebugApiChangeUserRank : DebugApi<DebugApiChangeUserRank.ResultData>
{
    public const string method = "debug_user/user_rank_change";

    public DebugApiChangeUserRank(int rank) : base(method, new SendData { rank = rank }) { }

    [WireRecord] public sealed class SendData { public int rank; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public int exp; }
}
