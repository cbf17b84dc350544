/*
 * Sends a character's long uid and a level to debug_chara/chara_lv_change; the reply type holds
 * exp and not the level, so a caller updates the character from that.
 */
namespace Network;

/// <summary>Changes the level of an owned character.</summary>
public sealed class DebugApiChangeCharaLv : DebugApi<DebugApiChangeCharaLv.ResultData>
{
    public const string method = "debug_chara/chara_lv_change";

    public DebugApiChangeCharaLv(long charaUid, int level)
        : base(method, new SendData { chara_uid = charaUid, level = level }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long chara_uid;
        public int level;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public int exp; }
}
