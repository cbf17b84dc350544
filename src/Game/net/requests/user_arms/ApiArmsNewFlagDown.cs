namespace Network;

/// <summary>Clears the "new" mark of arms.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiArmsNewFlagDown : Api<ApiArmsNewFlagDown.ResultData>
{
    public const string method = "user_arms/new_flag_down";

    public ApiArmsNewFlagDown(long[] armUids) : base(method, new SendData { arm_uids = armUids }) { }

    [WireRecord] public sealed class SendData { public long[] arm_uids; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}
