namespace Network;

/// <summary>Completes several progress flags at once.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiFlagCompleteMulti : Api<ApiFlagCompleteMulti.ResultData>
{
    public const string method = "flag/complete_multi";

    public ApiFlagCompleteMulti(int[] flagIds) : base(method, new SendData { flag_ids = flagIds }) { }

    [WireRecord] public sealed class SendData { public int[] flag_ids; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}
