using Network;
using QuestState = Network.ApiGetOpenedQuest.QuestState;

namespace Game.Tests.Data;

public class ProgressTests
{
    const int Event = (int)Id.REGION_CATEGORY.EVENT, Daily = (int)Id.REGION_CATEGORY.DAILY;

    public ProgressTests() => World.Begin(file =>
    {
        file.Field = [new() { id = 1 }];
        file.CollectionPlace =
        [
            new() { id = 20, category = Id.REGION_CATEGORY.DAILY },
            new() { id = 10, category = Id.REGION_CATEGORY.DAILY },
            new() { id = 30, category = Id.REGION_CATEGORY.EVENT, event_id = 1 },
        ];
        file.EventSchedule = [new() { id = 1, start_at = World.At(5), finish_at = World.At(60) }];
        file.Quest =
        [
            new() { id = 10, place = 20, difficulty_type = Id.DIFFICULTY_TYPE.NORMAL },
            new() { id = 11, place = 20, difficulty_type = Id.DIFFICULTY_TYPE.HARD },
            new() { id = 12, place = 10 },
        ];
        file.QuestLimit = [new() { id = 5 }];
        file.Flags =
        [
            new() { id = 500, type = Id.FLAG_TYPES.AREA_OPEN, param_1 = 10 },
            new() { id = 501, type = Id.FLAG_TYPES.AREA_OPEN, param_1 = 11 },
            new() { id = 600, type = Id.FLAG_TYPES.REVIEW_OPEN, param_1 = 11 },
        ];
        file.Adventure =
        [
            new() { id = 8, place_type = Id.ADVENTURE_PLACE_TYPE.HOME },
            new() { id = 7, place_type = Id.ADVENTURE_PLACE_TYPE.HOME },
        ];
        file.Challenges =
        [
            new() { id = 1, goal = 3, story_id = 9 },
            new() { id = 2, goal = 3, story_id = 9 },
            new() { id = 3, goal = 3, story_id = 4 },
        ];
        file.Material = [new() { id = 4, name = "rice" }];
    });

    static void Open(int[]? places = null, params (int id, QuestState state)[] quests) =>
        UserData.Quest.SetData(new ApiGetOpenedQuest.ResultData
        {
            places = places,
            quests = [.. quests.Select(quest => new ApiGetOpenedQuest.ResultQuestsData { id = quest.id, state = quest.state })],
        });

    [Fact]
    public void RepliesAddToTheMap()
    {
        Assert.Equal(
            (QuestState.DISABLED, 0, false, -1),
            (UserData.Quest.GetQuestState(12), UserData.Quest.GetLimit(5), UserData.Quest.GetFieldEnable(1),
                UserData.Quest.CheckAreaOpen()));
        Open([20], (10, QuestState.ENABLED), (11, QuestState.COMPLETED), (99, QuestState.ENABLED));
        Open(null, (12, QuestState.ENABLED));
        Assert.Equal(
            (QuestState.ENABLED, QuestState.ENABLED, true),
            (UserData.Quest.GetQuestState(10), UserData.Quest.GetQuestState(99), UserData.Quest.GetRegionEnable(20)));
        Assert.Equal((1, 2), (UserData.Quest.GetNoClearedQuest(20), UserData.Quest.GetEnableDifficulty(20)));
        Assert.Equal((int)Id.DIFFICULTY_TYPE.EASY, UserData.Quest.GetEnableDifficulty(30));
    }

    [Fact]
    public void TheOnlyOpenRegionIsFound()
    {
        Open([10]);
        Assert.Equal((true, 10), (UserData.Quest.CheckRegionOne(Daily, out var region), region));
        Open([20]);
        Assert.Equal((false, 10), (UserData.Quest.CheckRegionOne(Daily, out region), region)); // the later of the two in the table
        Assert.Equal((false, -1), (UserData.Quest.CheckRegionOne(Event, out region), region));
    }

    [Fact]
    public void AnEventRegionOpensInItsTime()
    {
        Open([30]);
        Assert.False(UserData.Quest.CheckEvent());
        GameUtil.UpdateNowTime(World.Noon.AddMinutes(5));
        Assert.False(UserData.Quest.CheckEvent()); // begins now
        GameUtil.UpdateNowTime(World.Noon.AddMinutes(6));
        Assert.True(UserData.Quest.CheckEvent());
    }

    [Fact]
    public void AreasOpenOnceAndInOrder()
    {
        Open(null, (10, QuestState.IS_NEW), (11, QuestState.IS_NEW));
        Assert.Equal(500, UserData.Quest.CheckAreaOpen());
        UserData.Flag.SetData(new ApiFlagList.ResultData { flag_ids = [500, 500] });
        Assert.Equal(501, UserData.Quest.CheckAreaOpen());
        UserData.Flag.AddData(501);
        Assert.Equal(-1, UserData.Quest.CheckAreaOpen());
        Assert.Equal(600, UserData.Flag.CheckReviewOpen(11));
        UserData.Flag.AddData(600);
        Assert.Equal(-1, UserData.Flag.CheckReviewOpen(11));
        Assert.Equal([500, 501, 600], UserData.Flag.FlagIdList);
    }

    [Fact]
    public void ScenesWaitInTheOrderOfTheTable()
    {
        UserData.Adventure.SetData([7, 8, 7]);
        Assert.Equal(8, UserData.Adventure.GetAdventure((int)Id.ADVENTURE_PLACE_TYPE.HOME)!.id);
        UserData.Adventure.Remove(8);
        Assert.Equal(7, UserData.Adventure.GetAdventure((int)Id.ADVENTURE_PLACE_TYPE.HOME)!.id);
        Assert.Null(UserData.Adventure.GetAdventure((int)Id.ADVENTURE_PLACE_TYPE.SAKE));
    }

    [Fact]
    public void ABonusIsShownAsItWasFirstTold()
    {
        UserData.LoginBonus.SetData([new() { lbid = 1, day = 3, disp = true }]);
        UserData.LoginBonus.SetData([]);
        Assert.True(UserData.LoginBonus.On);
        UserData.LoginBonus.SetData([new() { lbid = 1, day = 4 }, new() { lbid = 2, day = 1 }]);
        Assert.Equal([3, 1], UserData.LoginBonus.ResultList.Select(bonus => bonus.day));
        Assert.False(UserData.LoginBonus.On);
    }

    [Fact]
    public void TabsCountTheRewardsThatWait()
    {
        UserData.Challenge.SetData([new() { cid = 1, cnt = 3 }, new() { cid = 2, cnt = 3, fin = true }, new() { cid = 3, cnt = 2 }]);
        Assert.Equal((1, 0), (UserData.Challenge.CountGoal(9), UserData.Challenge.CountGoal(4)));
    }

    [Fact]
    public void APresentWithoutAReadableTimeStays()
    {
        UserData.Present.SetData(
        [
            new()
            {
                uid = 1,
                time = "2026-05-06 07:08:09",
                txt = "hello",
                item = new() { type = (int)Id.ITEM_TYPES.MATERIAL, iid = 4, qty = 2 },
            },
            new() { uid = 2, time = "05/06/2026", rcvd = true }, new() { uid = 3 },
        ]);
        Assert.Equal(
            [new DateTime(2026, 5, 6, 7, 8, 9), DateTime.MaxValue, DateTime.MaxValue],
            UserData.Present.Values.Select(present => present.Limit));
        Assert.Equal(["rice", "", ""], UserData.Present.Values.Select(present => present.Title));
        Assert.True(UserData.Present.CheckReceipt());
        Assert.Null(new PresentData(UserData.Present[2]).Items);
    }

    [Fact]
    public void PremiumProductsComeLast()
    {
        UserData.Shop.SetData([
            new() { id = 3, pay_shop = [new() { id = 9, next = World.At(5) }], shop = [new() { id = 7 }, new() { id = 8 }] },
            new() { id = 4, shop = [] },
        ]);
        Assert.Equal([7, 8, 9], UserData.Shop[3].Products!.Select(product => product.ShopId));
        Assert.Null(UserData.Shop[4].Products);
    }
}
