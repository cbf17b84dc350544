/*
 * Sends only the character's uid, so the request names no target rank or cost; the reply returns
 * one character record.
 */
namespace Network;

/// <summary>Ranks a character up.</summary>
public sealed class ApiCharaRankUp : Api<ApiCharaRankUp.ResultData>
{
    public const string method = "user_chara/rank_up";

    public ApiCharaRankUp(long charaUid) : base(method, new SendData { chara_uid = charaUid }) { }

    [WireRecord] public sealed class SendData { public long chara_uid; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonCharaResultData chara; }
}
