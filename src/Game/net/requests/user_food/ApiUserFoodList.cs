/*
 * Asks with an empty body, so no filter or page can be given; the reply holds the foods as one
 * array.
 */
namespace Network;

/// <summary>Fetches every held food.</summary>
public sealed class ApiUserFoodList : Api<ApiUserFoodList.ResultData>
{
    public const string method = "user_food/get_list";

    public ApiUserFoodList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonFoodResultData[] foods; }
}
