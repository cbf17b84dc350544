using Id;
using QuestState = Network.ApiGetOpenedQuest.QuestState;
using Step = Battle.TutorialState;

namespace PlayHost;

/// <summary>
/// Chooses the quests of a <see cref="Journey"/> and fights them on automatic play: every new quest at once, each
/// side road once a sitting, and otherwise what brings the materials of the next ranks. A player who doesn't grow
/// fights for experience alone, and tries a lost quest again at every sitting: only luck can help.
/// </summary>
sealed class Fighter(GameHost game, Diary diary, bool grows)
{
    /// <summary>A lost quest is tried again by a team that is so much stronger, or on the next day.</summary>
    const float Growth = 1.08f;

    /// <summary>A loss costs the key too, so none is risked below this share of the power asked for.</summary>
    const float PowerForAKey = .75f;

    /// <summary>As much experience as is worth one missing material.</summary>
    const float ExpOfAMaterial = 100;

    /// <summary>No box is opened for currency below this: stamina and the daily stall come first.</summary>
    const int CurrencyKept = 300;

    const string RefillButton = "RecoveryButton01";

    static readonly (CONSTANTS Item, string Button)[] meals =
    [
        (CONSTANTS.STAMINA_RECOVER_SUPER_ITEM, "RecoveryButton02"),
        (CONSTANTS.STAMINA_RECOVER_HYPER_ITEM, "RecoveryButton03"),
    ];

    readonly Dictionary<int, (int Power, int Day)> losses_ = [];
    readonly HashSet<int> regionsVisited_ = [];

    /// <summary>There is stamina for the next quest, a meal or a cheap refill.</summary>
    public bool CanFight => Choose() is { } quest && (UserData.Player.Stamina >= quest.stamina || MealButton != null);

    static string? MealButton =>
        Array.Find(meals, meal => BreweryVisit.Held(meal.Item) > 0).Button ?? (HasCheapRefill ? RefillButton : null);

    static bool HasCheapRefill =>
        UserData.Player.StaminaPayCount < MasterData.Constants[CONSTANTS.STAMINA_DISCOUNT_COUNT]
        && Plans.CanSpareCurrency(MasterData.Constants[CONSTANTS.STAMINA_DISCOUNT_PRICE]);

    public static bool IsCleared(int quest) => UserData.Quest.GetQuestState(quest) == QuestState.COMPLETED;

    public void BeginSitting()
    {
        regionsVisited_.Clear();
        if (!grows) losses_.Clear();
    }

    /// <summary>From home to home. A loss ends the row: the player goes to grow.</summary>
    public void Fight(int most, int goal)
    {
        game.Tap("FieldButton").UntilOnMap();
        for (var fought = 0; fought < most && !IsCleared(goal) && CanFight; fought++)
            if (!Fight(Choose()!)) break;
        game.Tap("HomeButton").UntilScene("Home").ReachHome();
    }

    static bool HasPlay(MasterQuest.Items quest) => quest.Limit switch
    {
        null => true,
        { key_item: > 0 } limit =>
            UserData.Item.CheckHave(limit.key_item) && Plans.Team.TotalFightPower >= quest.difficulty * PowerForAKey,
        var limit => UserData.Quest.GetLimit(limit.id) > 0 || UserData.Item.CheckHave(limit.recover_item),
    };

    /// <summary>In materials that are missing, for one win.</summary>
    float Worth(MasterQuest.Items quest)
    {
        if (!grows) return quest.chara_exp / ExpOfAMaterial;
        var boxes = Server.Odds.Rewards(quest.id).ToArray();
        var wanted = boxes
            .Where(box => box.category != REWARD_CATEGORY.EXP
                && MasterData.RewardCategory[(int)box.category].item_type == ITEM_TYPES.MATERIAL)
            .Sum(box => box.weight * Math.Clamp(-Plans.Surplus(box.item_id), 0, box.quantity));
        var learners = Plans.Members.Average(chara => chara.IsLvCap ? 0f : 1f);
        return MasterData.RewardSelectCost.FreeCount() * wanted / (float)boxes.Sum(box => box.weight)
            + learners * quest.chara_exp / ExpOfAMaterial;
    }

    MasterQuest.Items? Choose()
    {
        var open = MasterData.Quest.Values
            .Where(quest =>
                UserData.Quest.GetQuestState(quest.id) != QuestState.DISABLED && HasPlay(quest) && Dares(quest))
            .OrderByDescending(quest => quest.difficulty)
            .ToArray();
        return open.LastOrDefault(quest => !IsCleared(quest.id))
            ?? open.FirstOrDefault(quest => quest.Limit != null && !regionsVisited_.Contains(quest.place))
            ?? open.MaxBy(Worth);
    }

    bool Dares(MasterQuest.Items quest) =>
        !losses_.TryGetValue(quest.id, out var loss)
        || Plans.Team.TotalFightPower >= loss.Power * Growth
        || Diary.Today > loss.Day;

    bool Fight(MasterQuest.Items quest)
    {
        var power = Plans.Team.TotalFightPower;
        if (quest.Limit is { key_item: 0 } limit && UserData.Quest.GetLimit(limit.id) == 0) UseTicket(quest);
        game.ToSortie(quest.id);
        if (UserData.Player.Stamina < quest.stamina) Eat();
        game.Tap("QuestStartButton").LetItPlay();
        if (SaveLoad.Data.Option.SkillDisp) SwitchShowOff();
        game.UntilFightEnds();
        var won = BattlePlay.Core.IsWin;
        diary.Note(quest.id, won, power, BattlePlay.Core.ElapsedTime);

        if (won)
        {
            regionsVisited_.Add(quest.place);
            OpenBoxes();
        }
        else
        {
            losses_[quest.id] = (power, Diary.Today);
            game.UntilShown("TipsPos").Tap("TransitionButton");
        }
        game.UntilBattleLeft().UntilOnMap();
        diary.CountGoods();
        return won;
    }

    /// <summary>Close-ups, effects and numbers only take time.</summary>
    void SwitchShowOff() => game.Tap("BattleMenu")
        .Tap("SkillOffButtonOff")
        .Tap("EffectOffButtonOff")
        .Tap("DamageOffButtonOff")
        .Tap("ResumeButton")
        .UntilClosed();

    void UseTicket(MasterQuest.Items quest)
    {
        game.ToQuests(quest.id);
        // An event's plays stand in its header.
        if (MasterData.Region[quest.place].category == REGION_CATEGORY.EVENT) game.Tap("PlusButton");
        else game.TapQuest(quest.id, "PlusButton");
        game.Tap("ItemButton").UntilClosed().UntilOnMap();
        diary.Note("plays recovered");
    }

    void Eat()
    {
        diary.Note(MealButton == RefillButton ? "stamina bought" : "meals eaten");
        game.Tap("QuestStartButton").Answer().Tap(MealButton!).Settle().Tap("CloseButton").UntilClosed();
    }

    /// <summary>The free ones, and one more for a ticket or for currency that can be spared.</summary>
    void OpenBoxes()
    {
        game.UntilStep(Step.SelectReward).Tap("GetTapAreaBR").UntilStep(Step.SelectRewardFirst);
        var hasTicket = BreweryVisit.Held(CONSTANTS.REWARD_SELECT_ITEM) > 0;
        if (hasTicket || UserData.Player.Currency > CurrencyKept)
        {
            var paysCurrency = SaveLoad.Data.SelectRewardCheck;
            if (paysCurrency == hasTicket) game.Tap("ChangeButton");
            game.Tap("GetTapAreaBC").Settle();
        }
        game.Tap("NextButton").UntilStep(Step.ResultNext).Settle();
        // The question about a review.
        if (Popup.System.Active) game.Reply(yes: false);
        game.Tap("NextButton");
    }
}
