namespace Network;

/// <summary>Completes several steps of the tutorial at once.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiTutorialCompleteMulti : Api<ApiTutorialCompleteMulti.ResultData>
{
    public const string method = "tutorial/complete_multi";

    public ApiTutorialCompleteMulti(int[] tutorialFlagIds)
        : base(method, new SendData { tutorial_flag_ids = tutorialFlagIds }) { }

    [WireRecord] public sealed class SendData { public int[] tutorial_flag_ids; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}
