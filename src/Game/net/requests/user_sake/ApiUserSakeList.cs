/*
 * Asks with an empty body, so no filter or page can be given; the reply holds the sakes as one
 * array.
 */
namespace Network;

/// <summary>Fetches every held sake.</summary>
public sealed class ApiUserSakeList : Api<ApiUserSakeList.ResultData>
{
    public const string method = "user_sake/get_list";

    public ApiUserSakeList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonSakeResultData[] sakes; }
}
