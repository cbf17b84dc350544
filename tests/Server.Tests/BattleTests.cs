/*
 * Plays battles against a server host through its API and compares the replies with the master
 * tables. A battle starts with a log id, is finished under that id, may have boxes opened, and
 * ends when its reward is collected or it is cancelled. Start and Clear shorten that path for
 * tests that care about something else. Tests that compare holdings after a battle log in again
 * first, so that UserData shows what the server has kept.
 */
using Id;
using static Network.ApiBattleFinish;
using Outcome = Network.ApiBattleFinish.BattleResult;

namespace Server.Tests;

/// <summary>The five operations of a battle: what they cost and give, and what they refuse.</summary>
public class BattleTests
{
    /// <summary>
    /// The tests lean on traits of these quests: the first is open to a new player, the second only
    /// after the first is won, the market quest has a daily limit, the card quest first pays a
    /// card, and the key quest takes an item for each finish.
    /// </summary>
    const int FirstQuest = 101, SecondQuest = 102, MarketQuest = 701, CardQuest = 201, KeyQuest = 811;

    /// <summary>
    /// Looked up at each use, so it stays right after a login.
    /// </summary>
    static DeckData Team => UserData.Deck.Values.First();

    static ItemData? Tickets => UserData.Item.GetByMasterId(MasterData.Constants[CONSTANTS.REWARD_SELECT_ITEM]);

    static long Start(ServerHost game, int quest) => game.Ask(new ApiBattleStart(Team.UID, quest)).log_id;

    /// <summary>
    /// Wins and collects without opening a box. The null sends no details of the battle.
    /// </summary>
    static ApiBattleGetReward.ResultData Clear(ServerHost game, int quest)
    {
        var log = Start(game, quest);
        game.Ask(new ApiBattleFinish(log, Outcome.WIN, null!));
        return game.Ask(new ApiBattleGetReward(log));
    }

    [Fact]
    public void AWinCostsStaminaAndPaysItsFirstRewardOnce()
    {
        using var game = new ServerHost();
        game.Enter();
        var quest = MasterData.Quest[FirstQuest];
        var stamina = UserData.Player.Stamina;
        var currency = UserData.Player.Currency;

        // A loss must leave the stamina as it was and no battle open.
        game.Ask(new ApiBattleFinish(Start(game, FirstQuest), Outcome.LOSE, null!));
        game.LogIn();
        Assert.Equal(stamina, UserData.Player.Stamina);
        Assert.False(UserData.Battle.Check());

        // Neither win is collected, so no rank-up can refill the stamina and blur the sum below.
        // The currency must rise once only, though the quest is won twice.
        var first = game.Ask(new ApiBattleFinish(Start(game, FirstQuest), Outcome.WIN, null!));
        var second = game.Ask(new ApiBattleFinish(Start(game, FirstQuest), Outcome.WIN, null!));
        game.LogIn();
        Assert.Equal(6, first.ex_rewards.Length);
        Assert.NotNull(first.first_reward);
        Assert.Null(second.first_reward);
        Assert.Equal(stamina - 2 * quest.stamina, UserData.Player.Stamina);
        Assert.Equal(currency + quest.quantity, UserData.Player.Currency);
        Assert.NotEqual(ApiGetOpenedQuest.QuestState.DISABLED, UserData.Quest.GetQuestState(SecondQuest));
    }

    [Fact]
    public void BoxesCostByTheirTurnAndStayOpenOverALogin()
    {
        using var game = new ServerHost();
        game.Enter();
        var log = Start(game, FirstQuest);
        var boxes = game.Ask(new ApiBattleFinish(log, Outcome.WIN, null!)).ex_rewards;
        game.LogIn();
        var currency = UserData.Player.Currency;
        var tickets = Tickets!.Quantity;

        // Three boxes hold a quarter more experience each, and two of them will be opened.
        var quest = MasterData.Quest[FirstQuest];
        quest.player_exp = 40;
        quest.chara_exp = 60;
        var bonus = RewardOf(REWARD_CATEGORY.EXP);
        bonus.quantity = 25;
        RewardOf(REWARD_CATEGORY.CREDIT).quantity = 300;
        // The boxes are rewritten in the server's own account, so their contents are known:
        // experience at places 0, 2 and 4, credit at 1, 3 and 5.
        foreach (var (place, box) in game.Server.AccountOf(UserData.UserID)!.Battle!.Boxes.Index())
            box.rid = place % 2 == 0 ? bonus.id : RewardOf(REWARD_CATEGORY.CREDIT).id;

        // The first two picks are free whichever boxes they are. The last argument is the item to
        // pay with, and 0 means none.
        Assert.Null(game.Ask(new ApiBattleSelectReward(log, boxes[5].uid, 0)).currency);
        Assert.Null(game.Ask(new ApiBattleSelectReward(log, boxes[4].uid, 0)).currency);
        // The third pick costs currency, by the cost row of its turn and not of its box. The purse
        // has a paid and a free part, so their sum is compared.
        var bought = game.Ask(new ApiBattleSelectReward(log, boxes[0].uid, 0)).currency;
        Assert.Equal(currency - MasterData.RewardSelectCost[3].currency, bought!.pay + bought.free);
        // The fourth pick is paid in tickets, so no currency comes back.
        var paid = game.Ask(new ApiBattleSelectReward(log, boxes[1].uid, Tickets.UID));
        Assert.Null(paid.currency);
        Assert.Equal(300, paid.reward!.credit![0].add);
        Assert.Equal(tickets - MasterData.RewardSelectCost[4].item, paid.item!.qty);

        game.LogIn();
        Assert.True(UserData.Battle is { IsFinish: true, IsFirstReward: true });
        // Opened were 5, 4, 0 and 1; the list keeps the order of the boxes, not of the picks.
        Assert.Equal([true, true, false, false, true, true], UserData.Battle.ExRewards.Select(box => box.rcvd));

        var result = game.Ask(new ApiBattleGetReward(log));
        // The shares of boxes 0 and 4 are added, not compounded: 40 and twice 25% make 60, and for
        // the characters 60 becomes 90.
        Assert.Equal(60, result.user_exp);
        // The leader is not among CharaUIDs, hence the one more.
        Assert.Equal(Team.CharaUIDs.Count + 1, result.charas!.Length);
        Assert.All(result.charas, chara => Assert.Equal(90, chara.exp));
        Assert.All(result.charas, chara => Assert.True(chara.lv > 1));

        static MasterQuestReward.Items RewardOf(REWARD_CATEGORY category) =>
            MasterData.QuestReward.Values.First(row => row.category == category);
    }

    [Fact]
    public void ExperienceBelongsToThoseWhoSetOut()
    {
        using var game = new ServerHost();
        // One more character is given, so that somebody is left outside the team.
        game.Enter().With(account => account.Chara(1002));
        var (team, leader) = (Team.UID, Team.LeaderUID);
        var idle = UserData.Chara.Values.First(chara => chara.UID != leader && !Team.CharaUIDs.Contains(chara.UID)).UID;
        var log = Start(game, FirstQuest);
        game.Ask(new ApiBattleFinish(log, Outcome.WIN, null!));
        // The team changes between the win and the collecting, the one moment when the old and the
        // new team could be confused.
        game.Ask(new ApiDeckEdit(team, idle, [], [], []));

        var risen = game.Ask(new ApiBattleGetReward(log)).charas!.Select(chara => chara.uid).ToArray();
        Assert.Contains(leader, risen);
        Assert.DoesNotContain(idle, risen);
    }

    [Fact]
    public void WhatIsOutOfTurnIsRefusedAndChangesNothing()
    {
        using var game = new ServerHost();
        game.Enter();
        // A refusal ends with the name of what was wrong, so each check also proves the reason.
        Assert.EndsWith("uid", game.Refused(new ApiBattleStart(Team.UID + 1000, FirstQuest)));
        Assert.EndsWith("quest", game.Refused(new ApiBattleStart(Team.UID, SecondQuest)));
        Assert.EndsWith("quest", game.Refused(new ApiBattleStart(Team.UID, 1)));

        // The second start replaces the first battle, whose id is refused from then on.
        var dropped = Start(game, FirstQuest);
        var log = Start(game, FirstQuest);
        Assert.EndsWith("battle", game.Refused(new ApiBattleFinish(dropped, Outcome.WIN, null!)));
        Assert.EndsWith("result", game.Refused(new ApiBattleFinish(log, Outcome.NONE, null!)));
        Assert.EndsWith("battle", game.Refused(new ApiBattleGetReward(log)));
        Assert.EndsWith("battle", game.Refused(new ApiBattleSelectReward(log, log + 1, 0)));

        var boxes = game.Ask(new ApiBattleFinish(log, Outcome.WIN, null!)).ex_rewards;
        game.Ask(new ApiBattleSelectReward(log, boxes[0].uid, 0));
        // Cancelling the replaced battle is accepted but must not touch the current one, whose
        // boxes State reads next.
        game.Ask(new ApiBattleCancel(dropped));
        game.LogIn();
        var before = State();
        var otherItem = UserData.Item.Values.First(item => item != Tickets).UID;
        Assert.EndsWith("battle", game.Refused(new ApiBattleFinish(log, Outcome.WIN, null!)));
        Assert.EndsWith("uid", game.Refused(new ApiBattleSelectReward(log, boxes[0].uid, 0)));
        // A second pick would be free, yet naming an item that is no ticket is still refused.
        Assert.EndsWith("uid", game.Refused(new ApiBattleSelectReward(log, boxes[1].uid, otherItem)));
        game.LogIn();
        Assert.Equal(before, State());

        // Cancelling a won battle gives up its reward, so collecting it is refused.
        game.Ask(new ApiBattleCancel(log));
        Assert.EndsWith("battle", game.Refused(new ApiBattleGetReward(log)));

        static (int, int, int, int) State() =>
            (UserData.Player.Stamina, UserData.Player.Currency, UserData.Player.Credit, UserData.Battle.ExRewards.Count(box => box.rcvd));
    }

    [Fact]
    public void ARankUpFillsTheStaminaAndPlaysRunOut()
    {
        using var game = new ServerHost();
        game.Enter();
        Clear(game, FirstQuest);
        Clear(game, SecondQuest);
        var risen = Clear(game, MarketQuest);
        Assert.Equal(2, risen.user_rank);
        // The reply holds the full stamina of rank 2, although three quests have just been paid
        // for.
        Assert.Equal(MasterData.ExpUser.GetStamina(2), risen.stamina.stamina);

        // Counting starts at 1 because the play above used one. With a limit of 3, two more follow
        // and the next start is refused.
        for (var play = 1; play < MasterData.Quest[MarketQuest].Limit!.day_limit; play++) Clear(game, MarketQuest);
        Assert.EndsWith("limit", game.Refused(new ApiBattleStart(Team.UID, MarketQuest)));

        // Wins that are never collected bring no new rank, so the stamina runs out.
        for (game.LogIn(); UserData.Player.Stamina >= MasterData.Quest[SecondQuest].stamina; game.LogIn())
            game.Ask(new ApiBattleFinish(Start(game, SecondQuest), Outcome.WIN, null!));
        Assert.EndsWith("stamina", game.Refused(new ApiBattleStart(Team.UID, SecondQuest)));
    }

    [Fact]
    public void AKeyGoesWithEveryFinishAndNoPlayIsCounted()
    {
        using var game = new ServerHost();
        var limit = MasterData.Quest[KeyQuest].Limit;
        // The keys cover one play more than the daily limit, and a loss. With a limit of 3 that is
        // 5 keys: four wins, one loss, and none left for the last start. Had plays been counted,
        // the fourth win would have been refused.
        game.Enter().With(a => a.OpenQuest(KeyQuest).Item(limit!.key_item, limit.day_limit + 2).Stamina(99));
        for (var play = 0; play <= limit!.day_limit; play++) Clear(game, KeyQuest);
        game.Ask(new ApiBattleFinish(Start(game, KeyQuest), Outcome.LOSE, null!));
        Assert.EndsWith("limit", game.Refused(new ApiBattleStart(Team.UID, KeyQuest)));
    }

    [Fact]
    public void AFirstRewardWithoutRoomWaitsInThePresentBox()
    {
        using var game = new ServerHost();
        game.Enter().With(a =>
        {
            a.OpenQuest(CardQuest);
            // Fills the card holder to the last place, so the card of the first reward finds no
            // room.
            for (var held = UserData.Card.Count; held < UserData.Player.CardHolderMax; held++) a.Card(MasterData.Quest[CardQuest].item_id);
        });
        var presents = UserData.Present.Count;
        var reward = game.Ask(new ApiBattleFinish(Start(game, CardQuest), Outcome.WIN, null!)).first_reward;
        game.LogIn();
        // The reward is still reported, but without cards, as none was put into the holder.
        Assert.True(reward is { cards: null });
        Assert.Equal((presents + 1, UserData.Player.CardHolderMax), (UserData.Present.Count, UserData.Card.Count));
    }

    [Fact]
    public void ExperienceStopsAtTheHighestLevel()
    {
        using var game = new ServerHost();
        var rank = MasterData.Constants[CONSTANTS.USER_LEVEL_MAX];
        var level = MasterData.Constants[CONSTANTS.CHARA_LEVEL_MAX];
        game.Enter().With(a => a.Rank(rank).RaiseCharas(level));
        var result = Clear(game, FirstQuest);
        // The total stays at the figure in the highest level's own row; what the win would add is
        // dropped.
        Assert.Equal((rank, MasterData.ExpUser[rank].exp), (result.user_rank, result.user_exp));
        Assert.All(result.charas!, chara => Assert.Equal((level, MasterData.ExpChara[level].exp), (chara.lv, chara.exp)));
    }

    [Fact]
    public void DeedsCountOnlyAsFarAsTheyArePossible()
    {
        using var game = new ServerHost();
        game.Enter();
        var arms = UserData.Arms[Team.ArmsUIDs[0]];
        var waves = MasterData.Wave.Values.Where(wave => wave.quest == FirstQuest).ToArray();
        var enemy = MasterData.EnemyTable.Values.First(row => row.wave == waves[0].id).enemy;
        // Claims too much in several ways: more uses than the arms allow, arms and an enemy under
        // other ids, and one real enemy listed twice.
        var boast = new BattleDetailData
        {
            use_arms = [new() { uid = arms.UID, cnt = 99 }, new() { uid = 5, cnt = 99 }],
            enemy = [new() { id = 1, cnt = 3 }, new() { id = enemy, cnt = 99 }, new() { id = enemy, cnt = 99 }],
        };

        // The battle is lost, yet its deeds move challenges. ToDictionary would throw if two of
        // the moved challenges shared an action type.
        var moved = game.Ask(new ApiBattleFinish(Start(game, FirstQuest), Outcome.LOSE, boast)).chals!
            .ToDictionary(row => MasterData.Challenges[row.cid].action_type, row => row.cnt);
        Assert.Equal(arms.UseCount, moved[CHALLENGE_ACTION_TYPES.BATTLE_ARMS]);
        // The enemies count up to what all waves of the quest spawn together, so the double entry
        // gains nothing.
        Assert.Equal(waves.Sum(wave => wave.spawn_num), moved[CHALLENGE_ACTION_TYPES.BATTLE_ENEMY]);
        Assert.DoesNotContain(CHALLENGE_ACTION_TYPES.QUEST_CLEAR, moved.Keys);
    }
}
