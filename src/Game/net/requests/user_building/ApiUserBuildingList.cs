/*
 * Posts an empty body to user_building/get_list; the entries share their record type with the
 * building that ApiBuildingOpen returns.
 */
namespace Network;

/// <summary>Fetches every brewery building.</summary>
public sealed class ApiUserBuildingList : Api<ApiUserBuildingList.ResultData>
{
    public const string method = "user_building/get_list";

    public ApiUserBuildingList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonBuildingResultData[] buildings; }
}
