/*
 * Puts the uid of the character to keep and the uids of those to fuse into one request body; the
 * reply returns a single character record.
 */
namespace Network;

/// <summary>Fuses characters into another one, which gains their experience.</summary>
public sealed class ApiCharaMix : Api<ApiCharaMix.ResultData>
{
    public const string method = "user_chara/mix";

    /// <summary>
    /// SendData holds the caller's array itself, not a copy.
    /// </summary>
    public ApiCharaMix(long baseCharaUid, long[] materialCharaUids)
        : base(method, new SendData { base_chara_uid = baseCharaUid, material_chara_uids = materialCharaUids }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long base_chara_uid;
        public long[] material_chara_uids;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonCharaResultData chara; }
}
