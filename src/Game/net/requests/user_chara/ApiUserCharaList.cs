/*
 * Asks with an empty body, so no filter or page can be given; the reply holds the characters as
 * one array.
 */
namespace Network;

/// <summary>Fetches every held character.</summary>
public sealed class ApiUserCharaList : Api<ApiUserCharaList.ResultData>
{
    public const string method = "user_chara/get_list";

    public ApiUserCharaList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonCharaResultData[] charas; }
}
