/*
 * Asks with an empty body, so no filter or page can be given; the reply holds the items as one
 * array.
 */
namespace Network;

/// <summary>Fetches every held item.</summary>
public sealed class ApiUserItemList : Api<ApiUserItemList.ResultData>
{
    public const string method = "user_item/get_list";

    public ApiUserItemList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonItemResultData[] items; }
}
