namespace Network;

/// <summary>Clears the "new" mark of sake.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiSakeNewFlagDown : Api<ApiSakeNewFlagDown.ResultData>
{
    public const string method = "user_sake/new_flag_down";

    public ApiSakeNewFlagDown(long[] sakeUids) : base(method, new SendData { sake_uids = sakeUids }) { }

    [WireRecord] public sealed class SendData { public long[] sake_uids; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}
