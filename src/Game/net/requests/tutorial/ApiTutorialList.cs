/*
 * Posts an empty body to tutorial/get_completed_flags and returns the ids as a flat array, the
 * counterpart of the id that ApiTutorialComplete sends.
 */
namespace Network;

/// <summary>Fetches the completed steps of the tutorial.</summary>
public sealed class ApiTutorialList : Api<ApiTutorialList.ResultData>
{
    public const string method = "tutorial/get_completed_flags";

    public ApiTutorialList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public int[] flag_ids; }
}
