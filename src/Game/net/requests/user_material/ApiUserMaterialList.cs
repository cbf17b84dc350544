/*
 * Asks with an empty body, so no filter or page can be given; the reply holds the materials as one
 * array.
 */
namespace Network;

/// <summary>Fetches every held material.</summary>
public sealed class ApiUserMaterialList : Api<ApiUserMaterialList.ResultData>
{
    public const string method = "user_material/get_list";

    public ApiUserMaterialList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonMaterialResultData[] materials; }
}
