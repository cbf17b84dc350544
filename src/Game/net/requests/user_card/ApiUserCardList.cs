/*
 * Posts an empty body to user_card/get_list and returns all cards in one array, with no paging
 * fields in either direction.
 */
namespace Network;

/// <summary>Fetches every held card.</summary>
public sealed class ApiUserCardList : Api<ApiUserCardList.ResultData>
{
    public const string method = "user_card/get_list";

    public ApiUserCardList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonCardResultData[] cards; }
}
