using static Network.DebugApiChangeChallenge.ChallengeState;

namespace Server.Tests;

/// <summary>The rewards of challenges and the recovery of plays.</summary>
public class ChallengeTests
{
    [Fact]
    public void AReportPaysBothRowsOverAFullBoxAndOnlyOnce()
    {
        using var game = new ServerHost().Enter().With(account =>
            account.AllCharas()
                .AllCharas()
                .Challenge(1, STATE_RECEIVED)
                .Challenge(5, STATE_CLEAR)
                .Challenge(6, STATE_RECEIVED)
                .Challenge(7, STATE_CLEAR));
        Assert.True(UserData.Chara.HolderOver);
        Assert.Single(game.Ask(new ApiGetChallengeReward(5)).reward!.charas!);

        var paid = game.Ask(new ApiGetChallengeReward(7));
        Assert.Equal((50, 1), (paid.reward!.currency![0].add!.free, paid.reward.items![0].add));
        Assert.Equal([(7, true), (9, false), (10, false), (26, false)], paid.chals!.Select(row => (row.cid, row.fin)));
        // Receipts of the story don't count for the day's.
        Assert.Equal(0, UserData.Challenge[24].Count);
        game.Refused(new ApiGetChallengeReward(7));
    }

    [Fact]
    public void WhatTheScreenDoesNotOfferIsRefused()
    {
        using var game = new ServerHost().Enter().With(account =>
            account.Challenge(4, STATE_CLEAR).Challenge(28, STATE_CLEAR).Material(17, 19).Material(1, 99).Sake(1, 2));
        var potatoes = UserData.Material.GetByMasterId(17)!.UID;
        var rice = UserData.Material.GetByMasterId(1)!.UID;
        var sake = UserData.Sake.GetByMasterId(1)!.UID;
        // Unknown, not reached, hidden, a delivery.
        foreach (var id in new[] { 999, 1, 4, 28 }) game.Refused(new ApiGetChallengeReward(id));
        // One short, other goods, another kind, no stack, two stacks, hidden, no delivery.
        (int, long[])[] deliveries =
        [
            (28, [potatoes]), (28, [rice]), (28, [sake]), (29, []), (29, [sake, sake]), (12, [rice]), (1, [rice]),
        ];
        foreach (var (id, uids) in deliveries) game.Refused(new ApiChallengeSupply(id, uids));
        Assert.Null(game.Ask(new ApiGetChallengeRewardAll(3)).rewards);
        game.CheckHoldings();

        Assert.NotNull(game.Ask(new ApiChallengeSupply(29, [sake])).reward);
        Assert.Equal(0, game.With(_ => { }).Ask(new ApiUserSakeList()).sakes.Single(stack => stack.uid == sake).qty);
        game.With(account => account.Sake(1, 2)).Refused(new ApiChallengeSupply(29, [sake]));
    }

    [Fact]
    public void AnEventThatHasEndedPaysNothingAndTakesNothing()
    {
        using var game = new ServerHost().Enter().With(account => account.Challenge(25, STATE_CLEAR).Sake(1, 2));
        MasterData.Challenges[25].event_id = MasterData.Challenges[29].event_id = 1;
        Engine.Clock.Offset = MasterData.EventSchedule[1].Finish.AddDays(1) - Engine.Clock.Now;
        Assert.Null(game.Ask(new ApiGetChallengeReward(25)).reward);
        Assert.Null(game.Ask(new ApiChallengeSupply(29, [UserData.Sake.GetByMasterId(1)!.UID])).reward);
        Assert.Equal(2, game.Ask(new ApiUserSakeList()).sakes.Single(stack => stack.sid == 1).qty);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADailyGoalOfYesterdayIsNotPaidAndTheGameSaysWhy(bool all)
    {
        using var game = new ServerHost().Enter().With(account => account.Challenge(20, STATE_CLEAR));
        Engine.Clock.Offset += TimeSpan.FromDays(1);
        Assert.Equal(
            UserText.WEB_DATE_CHANGE_ERROR_TEXT,
            game.Refused(all ? new ApiGetChallengeRewardAll(2) : new ApiGetChallengeReward(20)));
        game.LogIn().CheckHoldings();
        Assert.Equal((0, false), (UserData.Challenge[20].Count, UserData.Challenge[20].Fin));
    }

    /// <summary>The goal that a festival's goal waits for is a win, and that win opens its quest.</summary>
    [Theory]
    [InlineData(26)]
    [InlineData(27)]
    public void AFestivalGoalShowsOnceItsQuestIsOpen(int id)
    {
        using var server = new TestServer();
        var goal = MasterData.Challenges[id];
        Assert.Equal(MasterData.Quest[goal.param_1].open_condition, MasterData.Challenges[goal.disp_trigger_id].param_1);
    }

    [Fact]
    public void ARecoveryGivesBackItsCountAndNoMore()
    {
        using var game = new ServerHost().Enter().With(account => account.OpenQuest(701).Win(701, 3).Currency(59));
        MasterData.QuestLimit[2].recover_count = 2;
        // Unknown, with a key, paid with another item.
        foreach (var (limit, uid) in new[] { (9, 0L), (3, 0), (2, UserData.Item.GetByMasterId(1)!.UID) })
            game.Refused(new ApiRecoverQuestLimit(limit, uid));
        foreach (var (plays, currency) in new (int, int?)[] { (2, 39), (3, 19), (3, null) })
        {
            var reply = game.Ask(new ApiRecoverQuestLimit(2, 0));
            Assert.Equal((plays, currency), (reply.limit, reply.currency?.free));
        }
    }
}
