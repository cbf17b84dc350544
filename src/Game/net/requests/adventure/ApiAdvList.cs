namespace Network;

/// <summary>Fetches the adventures that wait to be played.</summary>
public sealed class ApiAdvList : Api<ApiAdvList.ResultData>
{
    public const string method = "adventure/get_list";

    public ApiAdvList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public int[] adv_ids; }
}
