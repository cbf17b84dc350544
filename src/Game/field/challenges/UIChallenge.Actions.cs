using Network;
using QvUtil;
using Row = ScrollChallengeList.RecodeData;
using SubScene = Home.SubScene;

// What the buttons do: report, deliver, receive all, and go where a challenge is worked on.
public sealed partial class UIChallenge
{
    static readonly string[] jump_scenes_ =
        [nameof(GameBaseScene.GameScene.Field), nameof(GameBaseScene.GameScene.SakeBrewing)];

    static readonly SubScene[] jump_screens_ =
    [
        SubScene.CharaSell, SubScene.CharaRankUp, SubScene.ArmsMix, SubScene.FoodsMix, SubScene.CharaMix,
        SubScene.FoodsCreate,
    ];

    /// <summary>Leaves for the place of that name, if there is one.</summary>
    void ChallengeChangeScene(string name)
    {
        if (jump_scenes_.Contains(name)) this.ChangeScene(name);
        else if (Enum.TryParse<SubScene>(name, out var screen) && jump_screens_.Contains(screen))
            ChangeSubScene(screen);
    }

    void AskJump(Row row)
    {
        var question = MasterData.TextSystem.Format(Id.SYSTEM_TEXT.CHALLENGE_CONFIRM, row.MD.text);
        PopupWrapper.YesNoWindow(question, null, () =>
        {
            ChooseQuestTab(row.MD);
            ChallengeChangeScene(row.MD.function_value);
        });
    }

    /// <summary>The map opens its list where the quest is that the challenge asks for.</summary>
    static void ChooseQuestTab(MasterChallenges.Items challenge)
    {
        var asksForQuest = challenge.action_type == Id.CHALLENGE_ACTION_TYPES.QUEST_CLEAR;
        if (asksForQuest && MasterData.Quest.Find(challenge.param_1) is { } quest)
            UIQuestList.JumpCategory = MasterData.Region[quest.place].category;
    }

    /// <summary>The question names the quantity held; the row shows how many are asked for.</summary>
    void AskDelivery(Row row)
    {
        var question = MasterData.TextSystem.Format(
            Id.SYSTEM_TEXT.CHALLENGE_DELIVERY_CONFIRM, $"{row.GoodsName}x{row.Count}\n");
        PopupWrapper.YesNoWindow(question, null, () => Deliver(row));
    }

    void Deliver(Row row)
    {
        var request = new ApiChallengeSupply(row.MD.id, [.. row.Uids]);
        WebUtility.Connect(request, _ =>
        {
            // An event that has just ended takes nothing.
            var taken = request.Result.chals?.Any(progress => progress.cid == row.MD.id && progress.fin) == true;
            // Before the reward, whose totals may name the same stack.
            if (taken) row.TakeGoods();
            Receive(request.Result, request.Result.reward);
        });
    }

    void Report(Row row)
    {
        var request = new ApiGetChallengeReward(row.MD.id);
        WebUtility.Connect(request, _ => Receive(request.Result, request.Result.reward));
    }

    void ReceiveAll()
    {
        var request = new ApiGetChallengeRewardAll(Story);
        WebUtility.Connect(request, _ => Receive(request.Result, request.Result.rewards));
    }

    void Receive(Api.ResultBodyBase reply, Api.CommonReceiveResultData? goods)
    {
        UserData.Challenge.SetData(reply.chals);
        if (goods == null)
        {
            step_ = eStep.Start;
            return;
        }
        GameUtil.AddItemData(goods);
        // Else the reported row is there for a moment when the window has closed.
        challenge_list_.MoveOut(RowTime, ScrollViewVerticalListBase.eMoveState.ALL);
        DialogReward.Open(goods, () => step_ = eStep.Start);
    }
}
