/*
 * Sends an arm uid and the one value to raise to user_arms/power_up, and returns the updated arm.
 */
namespace Network;

/// <summary>Raises one level of a stack of arms.</summary>
public sealed class ApiArmPowerUp : Api<ApiArmPowerUp.ResultData>
{
    public const string method = "user_arms/power_up";

    public ApiArmPowerUp(long armUid, PowerUpParam param)
        : base(method, new SendData { arm_uid = armUid, param = param }) { }

    /// <summary>
    /// The values follow from the order, 0 for POWER to 3 for EXTRA, so inserting or reordering
    /// members changes them.
    /// </summary>
    public enum PowerUpParam
    {
        POWER,
        COOL_TIME,
        USE_COUNT,
        EXTRA,
    }

    [WireRecord]
    public sealed class SendData
    {
        public long arm_uid;
        public PowerUpParam param;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonArmResultData arm; }
}
