/*
 * Posts an empty body to user_building/get_working_list and returns one flat array for all
 * buildings, in the record type that ApiBuildingWorkStart returns.
 */
namespace Network;

/// <summary>Fetches every batch that is being brewed.</summary>
public sealed class ApiBuildingWorkList : Api<ApiBuildingWorkList.ResultData>
{
    public const string method = "user_building/get_working_list";

    public ApiBuildingWorkList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonWorkingBuildingResultData[] workings; }
}
