using Id;
using static Network.ApiGetOpenedQuest;
using Tables = PlayHost.World;

namespace Server.Tests;

/// <summary>The rules by themselves, in worlds that hold only what matters.</summary>
public class RuleTests
{
    static readonly DateTime noon = Tables.Noon;

    static Turn TurnOf(Account account, DateTime? now = null) =>
        new(null!, new Seat(1, 8) { Account = account, Replies = [] }, null!, now ?? noon);

    static void Build(Action<MasterData.MasterDatas> fill, params (Enum id, double value)[] constants) =>
        MasterData.Build(Tables.File(fill, constants));

    [Theory]
    [InlineData(3, 4, 3, 5)] // a minute before the next point
    [InlineData(3, 5, 4, 10)]
    [InlineData(3, 17, 6, 20)] // counts from the last point, not from now
    [InlineData(3, 600, 10, 600)] // full: the present time
    [InlineData(3, -600, 3, -595)] // the clock was set back
    [InlineData(12, 600, 12, 600)] // above the maximum nothing comes or goes
    public void StaminaComesBackWithoutLosingTime(int held, int minutes, int stamina, int next)
    {
        Build(file => file.ExpUser = [new() { id = 1, stamina = 10 }], (CONSTANTS.STAMINA_RECOVER_MINUTE, 5),
            (CONSTANTS.MAX_STAMINA_OVERFLOW, 99));
        var account = new Account { Stamina = held, StaminaNext = noon.AddMinutes(5) };
        var record = Stamina.Record(account, noon.AddMinutes(minutes));
        Assert.Equal((stamina, Tables.At(next)), (record.stamina, record.recover));
    }

    [Fact]
    public void SpendingFromAFullGaugeStartsTheClock()
    {
        Build(file => file.ExpUser = [new() { id = 1, stamina = 10 }], (CONSTANTS.STAMINA_RECOVER_MINUTE, 5),
            (CONSTANTS.MAX_STAMINA_OVERFLOW, 99));
        var account = new Account { Stamina = 10 };
        Stamina.Set(account, 4, noon);
        Stamina.Set(account, 3, noon.AddMinutes(2));
        Assert.Equal(
            (4, Tables.At(10)),
            (Stamina.Record(account, noon.AddMinutes(6)).stamina, Stamina.Record(account, noon.AddMinutes(6)).recover));
    }

    [Fact]
    public void ARankUpBringsRoomAndNoPoints()
    {
        Build(file => file.ExpUser = [new() { id = 1, stamina = 10 }, new() { id = 2, stamina = 12 }],
            (CONSTANTS.STAMINA_RECOVER_MINUTE, 5));
        var account = new Account { Stamina = 10 };
        Stamina.Now(account, noon);
        account.Rank = 2;
        Assert.Equal((10, 11), (Stamina.Now(account, noon.AddMinutes(4)), Stamina.Now(account, noon.AddMinutes(5))));
    }

    [Fact]
    public void TheGameIsSentOnlyTheChallengesThatItShows()
    {
        Build(file => file.Challenges =
        [
            new() { id = 1, action_type = CHALLENGE_ACTION_TYPES.CHARA_GET, goal = 1 },
            new() { id = 2, action_type = CHALLENGE_ACTION_TYPES.CHARA_GET, goal = 5, disp_trigger_id = 1 },
            new() { id = 3, action_type = CHALLENGE_ACTION_TYPES.CHARA_GET, period_type = CHALLENGE_PERIOD_TYPES.DAILY },
        ]);
        var account = new Account();
        Assert.Equal("1:1 3:1", Sent(turn => Goals.Count(turn, CHALLENGE_ACTION_TYPES.CHARA_GET)));
        Assert.Equal("1:1! 2:1", Sent(turn => Goals.Receive(turn, MasterData.Challenges[1])));
        Assert.Equal("3:0", Sent(Goals.BeginDay));

        string Sent(Action<Turn> act)
        {
            using var turn = TurnOf(account);
            act(turn);
            return string.Join(' ', turn.Progress!.Select(row => $"{row.cid}:{row.cnt}{(row.fin ? "!" : "")}"));
        }
    }

    [Fact]
    public void QuestsOpenAfterEachOther()
    {
        Build(file =>
        {
            file.Field = [new() { id = 1 }, new() { id = 2, open_condition = 12 }];
            file.CollectionPlace = [new() { id = 1, field = 1 }, new() { id = 2, field = 1, event_id = 5 }, new() { id = 3, field = 2 }];
            file.Quest =
            [
                new() { id = 11, place = 1 },
                new() { id = 12, place = 1, open_condition = 11 },
                new() { id = 21, place = 2 },
                new() { id = 31, place = 3 },
            ];
            file.Flags = [new() { id = 7, type = FLAG_TYPES.AREA_OPEN, param_1 = 12 }];
            file.EventSchedule = [new() { id = 5, start_at = Tables.At(0), finish_at = Tables.At(10) }];
        }, (CONSTANTS.FIELD_INIT_ID, 1), (CONSTANTS.REGION_INIT_ID, 1));
        var account = new Account();
        string States(double minutes = 0) =>
            string.Join(' ', MasterData.Quest.Values.Select(quest => (int)Quests.State(account, quest, noon.AddMinutes(minutes))));

        Assert.Equal("2 0 0 0", States());
        Assert.Equal("2 0 2 0", States(5));
        account.ClearedQuests.Add(11);
        Assert.Equal("3 1 0 0", States(10));
        account.Flags.Add(7);
        Assert.Equal("3 2 0 0", States());
        account.ClearedQuests.Add(12);
        Assert.Equal("3 3 0 2", States());
    }

    [Fact]
    public void GoalsCountWhatTheyName()
    {
        Build(file => file.Challenges =
        [
            new() { id = 1, action_type = CHALLENGE_ACTION_TYPES.CHARA_GET, goal = 2 },
            new() { id = 2, action_type = CHALLENGE_ACTION_TYPES.CHARA_GET, param_1 = 1002, goal = 1 },
            new() { id = 3, action_type = CHALLENGE_ACTION_TYPES.SUPPLY_SAKE, goal = 1 },
            new() { id = 4, action_type = CHALLENGE_ACTION_TYPES.CHARA_GET, count_trigger_id = 1, disp_trigger_id = 1 },
            new() { id = 5, action_type = CHALLENGE_ACTION_TYPES.CHARA_GET, period_type = CHALLENGE_PERIOD_TYPES.DAILY },
        ]);
        var account = new Account();
        using var turn = TurnOf(account);
        Goals.Count(turn, CHALLENGE_ACTION_TYPES.CHARA_GET, 1001);
        Goals.Count(turn, CHALLENGE_ACTION_TYPES.SUPPLY_SAKE, 3);
        Assert.Equal("1:1 5:1", Text(turn.Progress!));
        Assert.Equal("1:1 2:0 3:0 5:1", Text(Goals.List(account, noon)));

        account.Challenges[1].fin = true;
        Goals.BeginDay(turn);
        Goals.Count(turn, CHALLENGE_ACTION_TYPES.CHARA_GET, 1002, times: 3);
        Assert.Equal("1:1 2:3 3:0 4:3 5:3", Text(Goals.List(account, noon)));

        static string Text(Api.CommonChallengeResultData[] rows) => string.Join(' ', rows.Select(row => $"{row.cid}:{row.cnt}"));
    }

    /// <summary>
    /// The sake's own class weighs 256, each class above it half as much and each class below it a quarter.
    /// </summary>
    [Theory]
    [InlineData(RARITY.RARE_1, "1:256 2:128 3:64")]
    [InlineData(RARITY.RARE_3, "1:16 2:64 3:256")]
    public void ASakeCallsFriendsOfItsFlavourAndClass(RARITY rarity, string weights)
    {
        const int Flowery = 11, Clear = 12;
        Build(file =>
        {
            file.SakeGroup = [new() { id = 1, tag1 = Flowery }];
            file.Chara =
            [
                .. Enumerable.Range(1, 3).Select(id => new MasterChara.Items { id = id, tag_1 = id, tag_2 = Flowery }),
                new() { id = 4, tag_1 = 1, tag_2 = Clear },
                new() { id = 5, tag_1 = 1, tag_2 = Flowery, is_brand = CHARA_TYPE.MIX },
            ];
        });
        var odds = Odds.Summon(new() { sake_group = 1, rarity = rarity });
        Assert.Equal(weights, string.Join(' ', odds.Select(row => $"{row.Chara.id}:{row.Weight}")));
    }

    [Fact]
    public void PresentsWithoutRoomStayInTheBox()
    {
        Build(file =>
        {
            file.Card = [new() { id = 8001 }];
            file.ItemSets = [new() { id = 1 }];
            file.ItemSetContents =
            [
                new() { id = 1, item_set_id = 1, item_type_id = 8, quantity = 70 },
                new() { id = 2, item_set_id = 1, item_type_id = 15, item_id = 8001, quantity = 1 },
            ];
        }, (CONSTANTS.PRESENT_HISTORY_COUNT, 2));
        var account = new Account { CardMax = 1 };
        using var turn = TurnOf(account);
        Presents.Send(account, ITEM_TYPES.CREDIT, 0, 5, "", noon);
        Presents.Send(account, ITEM_TYPES.ITEM_SET, 1, 1, "", noon);
        Presents.Send(account, ITEM_TYPES.CARD, 8001, 1, "", noon);
        Presents.Send(account, ITEM_TYPES.CREDIT, 0, 6, "", noon);

        var all = Presents.ReceiveAll(turn, new());
        Assert.Equal([3], all.not_received_uids!);
        Assert.Equal((81, 1), (all.rewards!.credit![0].qty, all.rewards.cards!.Length));
        Assert.Null(Presents.Receive(turn, new() { box_uid = 3 }).reward);
        Assert.Equal([3], Presents.List(turn, new()).presents.Select(present => present.uid));
        Assert.Equal([2, 4], Presents.History(turn, new()).presents.Select(present => present.uid));
        Assert.Throws<Refusal>(() => Presents.Receive(turn, new() { box_uid = 4 }));
    }

    [Fact]
    public void StacksKeepTheirUid()
    {
        Build(file => file.Items = [new() { id = 5 }]);
        var account = new Account { Number = 3 };
        using var turn = TurnOf(account);
        var first = new Delivery(turn).Add(ITEM_TYPES.ITEM, 5, 2).Record!.items![0].uid;
        Money.TakeKind(account, 5, 2);
        Assert.Equal(
            (first, 4, 1),
            (new Delivery(turn).Add(ITEM_TYPES.ITEM, 5, 4).Record!.items![0].uid,
                account.Items[0].qty, account.Items.Count));
        Assert.True(first > uint.MaxValue);
    }

    [Fact]
    public void GivenCurrencyGoesFirst()
    {
        var account = new Account { Free = 30, Pay = 100 };
        Money.Pay(account, 50);
        Assert.Equal((0, 80), (account.Free, account.Pay));
        Assert.Throws<Refusal>(() => Money.Pay(account, 81));
    }

    [Fact]
    public void ADailyLineUpOutlastsTheChangeOfTheDay()
    {
        Build(file =>
        {
            file.ShopList = [new() { id = 1 }, new() { id = 2, random_select = 3 }];
            file.Shop =
            [
                new() { id = 1, shop_list_id = 1, enabled = 1 },
                new() { id = 2, shop_list_id = 1 },
                .. Enumerable.Range(10, 40)
                    .Select(id => new MasterShop.Items { id = id, shop_list_id = 2, enabled = 1, weight = id == 10 ? 0 : 1 }),
            ];
        }, (CONSTANTS.DAY_START_TIME, 4), (CONSTANTS.SHOP_RELOAD_COST_BASE, 9));
        var account = new Account { LineUps = { [2] = [11, 12, 13] }, Purchases = { [11] = new() { Ever = 5, Today = 2 } } };
        using var turn = TurnOf(account);
        var lists = LineUps.List(turn);
        Assert.Equal([1], lists[0].shop!.Select(row => row.id));
        Assert.Equal((true, 9, 5, 2), (lists[1].daily, lists[1].cost, lists[1].shop![0].buy, lists[1].shop![0].dbuy));

        Days.Begin(turn);
        Assert.Equal([11, 12, 13], account.LineUps[2]);
        Assert.Equal(0, account.Purchases[11].Today);
    }

    [Fact]
    public void ARedrawLeavesOutWhatIsSoldOutWhileThereIsMore()
    {
        Build(file =>
        {
            file.ShopList = [new() { id = 2, random_select = 3 }];
            file.Shop =
            [
                .. Enumerable.Range(10, 5).Select(id => new MasterShop.Items
                {
                    id = id,
                    shop_list_id = 2,
                    enabled = 1,
                    weight = 1,
                    day_limit = 1,
                }),
            ];
        });
        var account = new Account { Purchases = { [10] = new() { Today = 1 }, [11] = new() { Today = 1 } } };
        using var turn = TurnOf(account);
        AssertDrawn(12, 13, 14);
        account.Purchases[12] = new() { Today = 1 };
        AssertDrawn(13, 14);

        void AssertDrawn(params int[] unsold)
        {
            for (var i = 0; i < 9; i++)
            {
                LineUps.Draw(turn, MasterData.ShopList[2]);
                Assert.Equal(3, account.LineUps[2].Distinct().Count());
                Assert.Equal(unsold, account.LineUps[2].Take(unsold.Length).Order());
            }
        }
    }
}
