/*
 * Sends the arm's long uid, the level and the parameter to debug_arms/arm_lv_change. The uid names
 * one owned arm, not a kind as arms_id does, and the parameter uses the same enum as
 * ApiArmPowerUp.
 */
namespace Network;

/// <summary>Changes the level of one parameter of an owned arm.</summary>
public sealed class DebugApiChangeArmLv : DebugApi<DebugApiChangeArmLv.ResultData>
{
    public const string method = "debug_arms/arm_lv_change";

    public DebugApiChangeArmLv(long armUid, int level, ApiArmPowerUp.PowerUpParam param)
        : base(method, new SendData { arm_uid = armUid, level = level, param = param }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long arm_uid;
        public int level;
        public ApiArmPowerUp.PowerUpParam param;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonArmResultData arm; }
}
