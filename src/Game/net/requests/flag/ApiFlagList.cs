/*
 * Takes no parameters, so it sends an empty record and receives bare flag ids.
 */
namespace Network;

/// <summary>Fetches the completed progress flags.</summary>
public sealed class ApiFlagList : Api<ApiFlagList.ResultData>
{
    public const string method = "flag/get_completed_flags";

    public ApiFlagList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    /// <summary>
    /// A flag that isn't completed shows only by its id being absent.
    /// </summary>
    [WireRecord] public sealed class ResultData : ResultBodyBase { public int[] flag_ids; }
}
