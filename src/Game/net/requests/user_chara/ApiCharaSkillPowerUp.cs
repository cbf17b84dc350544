/*
 * Sends two character uids, base and mix, with the ids of the skills concerned; the reply returns
 * one character record.
 */
namespace Network;

/// <summary>Raises skills of a character by consuming another one.</summary>
public sealed class ApiCharaSkillPowerUp : Api<ApiCharaSkillPowerUp.ResultData>
{
    public const string method = "user_chara/skill_power_up";

    /// <summary>
    /// Both uids are plain longs, so swapping them compiles and exchanges the two characters'
    /// roles.
    /// </summary>
    public ApiCharaSkillPowerUp(long baseUid, long mixUid, int[] skillIds)
        : base(method, new SendData { base_uid = baseUid, mix_uid = mixUid, skill_ids = skillIds }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long base_uid;
        public long mix_uid;
        public int[] skill_ids;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonCharaResultData chara; }
}
