namespace Network;

/// <summary>Fetches the story points.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiUserStoryPointList : Api<ApiUserStoryPointList.ResultData>
{
    public const string method = "user_story_point/get_list";

    public ApiUserStoryPointList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonStoryPointResultData[] story_points; }
}
