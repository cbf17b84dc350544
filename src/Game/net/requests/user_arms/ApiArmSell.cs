namespace Network;

/// <summary>Sells arms.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiArmSell : Api<ApiArmSell.ResultData>
{
    public const string method = "user_arms/sell";

    public ApiArmSell(long[] userArmUids) : base(method, new SendData { user_arm_uids = userArmUids }) { }

    [WireRecord] public sealed class SendData { public long[] user_arm_uids; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonReceiveResultData? receive; }
}
