namespace Network;

/// <summary>Makes a character the leader.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiChangeLeader : Api<ApiChangeLeader.ResultData>
{
    public const string method = "user_chara/change_leader";

    public ApiChangeLeader(long userCharaUid) : base(method, new SendData { user_chara_uid = userCharaUid }) { }

    [WireRecord] public sealed class SendData { public long user_chara_uid; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public long cuid; }
}
