/*
 * Sends a food's long uid and a level to debug_food/food_lv_change; the reply type holds exp and
 * not the level, so a caller updates the food from that.
 */
namespace Network;

/// <summary>Changes the level of an owned food.</summary>
public sealed class DebugApiChangeFoodLv : DebugApi<DebugApiChangeFoodLv.ResultData>
{
    public const string method = "debug_food/food_lv_change";

    public DebugApiChangeFoodLv(long foodUid, int level)
        : base(method, new SendData { food_uid = foodUid, level = level }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long food_uid;
        public int level;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public int exp; }
}
