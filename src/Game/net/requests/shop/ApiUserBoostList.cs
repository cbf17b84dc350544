namespace Network;

/// <summary>Fetches the boosts in force.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiUserBoostList : Api<ApiUserBoostList.ResultData>
{
    public const string method = "shop/get_current_boosts";

    public ApiUserBoostList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonBoostResultData[] boosts; }
}
