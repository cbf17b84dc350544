/*
 * Sends one tutorial flag id to tutorial/complete. The reply adds no fields of its own, so only
 * what ResultBodyBase holds comes back.
 */
namespace Network;

/// <summary>Completes a step of the tutorial.</summary>
public sealed class ApiTutorialComplete : Api<ApiTutorialComplete.ResultData>
{
    public const string method = "tutorial/complete";

    public ApiTutorialComplete(int tutorialFlagId)
        : base(method, new SendData { tutorial_flag_id = tutorialFlagId }) { }

    [WireRecord] public sealed class SendData { public int tutorial_flag_id; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}
