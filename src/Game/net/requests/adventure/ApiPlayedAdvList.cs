namespace Network;

/// <summary>Fetches the adventures played so far.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiPlayedAdvList : Api<ApiPlayedAdvList.ResultData>
{
    public const string method = "adventure/get_played_list";

    public ApiPlayedAdvList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public int[] adv_ids; }
}
