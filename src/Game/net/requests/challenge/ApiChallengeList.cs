/*
 * Sends an empty record, since the request has no parameters, and receives challenge progress as
 * an array.
 */
namespace Network;

/// <summary>Fetches the progress of every challenge.</summary>
public sealed class ApiChallengeList : Api<ApiChallengeList.ResultData>
{
    public const string method = "challenge/get_list";

    public ApiChallengeList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    /// <summary>
    /// The list asked for is in challenges; the inherited chals has the same element type but holds
    /// only what the operation changed.
    /// </summary>
    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonChallengeResultData[] challenges; }
}
