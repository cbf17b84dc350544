/*
 * Sends a tutorial item id to tutorial/get_tutorial_item.
 */
namespace Network;

/// <summary>Receives a gift of the tutorial.</summary>
public sealed class ApiTutorialItem : Api<ApiTutorialItem.ResultData>
{
    public const string method = "tutorial/get_tutorial_item";

    public ApiTutorialItem(int tutorialItemId) : base(method, new SendData { tutorial_item_id = tutorialItemId }) { }

    [WireRecord] public sealed class SendData { public int tutorial_item_id; }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public bool success;
        /// <summary>
        /// Nullable apart from the success flag, so a caller has to test the reward itself before
        /// reading it.
        /// </summary>
        public CommonReceiveResultData? reward;
    }
}
