using System.Globalization;
using Id;

namespace Server.Tests;

/// <summary>The server's side of brewing and summoning.</summary>
public sealed class BreweryTests
{
    // Rows of the sample tables.
    const int Song = 1, Thrift = 2, FlowerCard = 3, SongItem = 15, FlowerItem = 17;
    const int PlainRice = 1, FlowerRice = 2, MoonRice = 3, StarRice = 4, PlainWater = 5, WindWater = 7, MoonWater = 8;
    const int PlainYeast = 9, FlowerYeast = 10, BoltYeast = 12, FlowerSake = 1;
    const long Foreign = 77;

    static BuildingData Building => UserData.Building.GetByNo(0)!;

    static long[] PlainMaterials =>
        [.. new[] { PlainRice, PlainWater, PlainYeast }.Select(id => UserData.Material.GetByMasterId(id)!.UID)];

    [Fact]
    public void WhatTheScreensExcludeIsRefusedAndChangesNothing()
    {
        using var game = new ServerHost();
        game.Enter().With(a =>
            a.OpenBuilding().Currency(0).Item(SongItem, 1).Item(CONSTANTS.SAKE_SOUL_ITEM_ID, 9).AllMaterials(40));
        var idle = UserData.Building.GetByNo(1)!.UID;
        var working = Building.UID;
        var plain = PlainMaterials;
        var sake = UserData.Sake.GetByMasterId(FlowerSake)!.UID;
        game.Ask(new ApiBuildingPartsChange(idle, 0, Song));
        game.Ask(new ApiBuildingWorkStart(working, plain, 5));
        var closed = game.Ask(new ApiCharacterSummon(sake, 1)).charas[0].uid;
        var open = game.Ask(new ApiCharacterSummon(sake, 1)).charas[0].uid;
        game.LogIn();
        var bell = Stack(CONSTANTS.TIME_SAVING_ITEM_ID);
        var die = Stack(CONSTANTS.INDIVIDUAL_VALUE_REROLL_ITEM);

        (string Code, Func<Api> Request)[] cases =
        [
            ("currency", () => new ApiBuildingOpen()),
            ("uid", () => new ApiBuildingNameChange(Foreign, "蔵")),
            ("uid", () => new ApiBuildingPartsChange(Foreign, 1, Song)),
            ("slot", () => new ApiBuildingPartsChange(idle, 5, -1)),
            ("slot", () => new ApiBuildingPartsChange(idle, -1, -1)),
            ("card", () => new ApiBuildingPartsChange(idle, 1, Song)),
            ("card", () => new ApiBuildingPartsChange(idle, 1, Thrift)),
            ("card", () => new ApiBuildingPartsChange(idle, 1, 999)),
            ("uid", () => new ApiBuildingWorkStart(Foreign, plain, 1)),
            ("building", () => new ApiBuildingWorkStart(working, plain, 1)),
            ("building", () => new ApiBuildingWorkStart(idle, plain, 2)),
            ("materials", () => new ApiBuildingWorkStart(idle, plain[..2], 1)),
            ("materials", () => new ApiBuildingWorkStart(idle, [plain[1], plain[0], plain[2]], 1)),
            ("uid", () => new ApiBuildingWorkStart(idle, [-1, plain[1], plain[2]], 1)),
            ("materials", () => new ApiBuildingWorkStart(idle, plain, 10)),
            ("item", () => new ApiBuildingWorkStart(idle, plain, 5)),
            ("batch", () => new ApiBuildingWorkReceive(working, 0)),
            ("batch", () => new ApiBuildingWorkReceive(idle, 0)),
            ("batch", () => new ApiBuildingTimeSaving(working, bell, 1)),
            ("batch", () => new ApiBuildingTimeSaving(working, bell, 5)),
            ("uid", () => new ApiBuildingTimeSaving(working, die, 0)),
            ("currency", () => new ApiBuildingTimeSaving(working, 0, 0)),
            ("uid", () => new ApiCharacterSummon(Foreign, 1)),
            ("sake", () => new ApiCharacterSummon(sake, 0)),
            ("sake", () => new ApiCharacterSummon(sake, 9)),
            ("uid", () => new ApiIndividualValueReroll(closed, die)),
            ("uid", () => new ApiIndividualValueReroll(open, bell)),
            ("currency", () => new ApiIndividualValueReroll(open, 0)),
        ];
        Assert.All(cases, one => Assert.EndsWith(one.Code, game.Refused(one.Request())));
        game.CheckHoldings();

        game.Ask(new ApiIndividualValueFix([Foreign, closed, open]));
        game.With(a => a.OpenBuilding().OpenBuilding().Currency(9999).Credit(0).Sake(FlowerSake, 20));
        Assert.EndsWith("uid", game.Refused(new ApiIndividualValueReroll(open, die)));
        Assert.EndsWith("building", game.Refused(new ApiBuildingOpen()));
        Assert.EndsWith("credit", game.Refused(new ApiBuildingWorkStart(idle, plain, 1)));
        Assert.EndsWith("sake", game.Refused(new ApiCharacterSummon(sake, 11)));
        game.With(a =>
        {
            for (var held = UserData.Chara.Count; held < UserData.Player.CharaHolderMax; held++) a.Chara(1001);
        });
        Assert.EndsWith("box", game.Refused(new ApiCharacterSummon(sake, 1)));
        game.CheckHoldings();

        static long Stack(CONSTANTS item) => UserData.Item.GetByMasterId(MasterData.Constants[item])!.UID;
    }

    [Fact]
    public void OneWideningOfTheBoxFreesAPlaceEvenAfterTenBottles()
    {
        using var game = new ServerHost();
        game.Enter().With(a =>
        {
            a.Sake(FlowerSake, 11).Currency(MasterData.Constants[CONSTANTS.CHARA_EXTENSION_PRICE]);
            for (var held = UserData.Chara.Count + 1; held < UserData.Player.CharaHolderMax; held++) a.Chara(1001);
        });
        var sake = UserData.Sake.GetByMasterId(FlowerSake)!.UID;
        game.Ask(new ApiCharacterSummon(sake, 10));
        game.Ask(new ApiCharaExtension());
        game.Ask(new ApiCharacterSummon(sake, 1));
    }

    [Fact]
    public void TimeSavingMovesTheLaterBatchesAndAnEndedOneIsFree()
    {
        using var game = new ServerHost();
        game.Enter();
        var began = Engine.Clock.Now;
        var drops = UserData.Player.Currency;
        game.Ask(new ApiBuildingWorkStart(Building.UID, PlainMaterials, 5));

        // Each takes 15 minutes: the second one has 11 left, which are two units of time.
        Engine.Clock.Offset = TimeSpan.FromMinutes(19);
        var saved = game.Ask(new ApiBuildingTimeSaving(Building.UID, 0, 1));
        Assert.Equal([(0, 15), (2, 34), (3, 49), (4, 64)],
            saved.workings.Select(batch => (batch.num, (int)(GameUtil.ToDateTime(batch.fin) - began).TotalMinutes)));
        Assert.Equal(
            (drops - 2 * MasterData.Constants[CONSTANTS.TIME_SAVING_CURRENCY], null),
            (saved.currency!.free, saved.item));

        var ended = game.Ask(new ApiBuildingTimeSaving(Building.UID, 0, 0));
        Assert.Equal((null, null, 1), (ended.currency, ended.item, ended.rewards!.sakes!.Single().add));
        Assert.Equal(saved.workings[1..].Select(batch => batch.fin), ended.workings.Select(batch => batch.fin));
        Assert.Contains(ended.chals!, row =>
            row.cnt == 2 && MasterData.Challenges[row.cid].action_type == CHALLENGE_ACTION_TYPES.SAKE_MAKE);
        Assert.EndsWith("batch", game.Refused(new ApiBuildingWorkReceive(Building.UID, 0)));
    }

    [Fact]
    public void NoBatchWaitsLongerThanItsOwnTimeWhateverTheClockDoes()
    {
        using var game = new ServerHost();
        game.Enter();
        Engine.Clock.Offset = TimeSpan.FromDays(365);
        game.LogIn().Ask(new ApiBuildingWorkStart(Building.UID, PlainMaterials, 5));
        Engine.Clock.Offset += TimeSpan.FromMinutes(20);
        Assert.Equal([-5, 10, 25, 40, 55], Rests());
        Engine.Clock.Offset -= TimeSpan.FromDays(365);
        Assert.Equal([15, 30, 45, 60, 75], Rests());
        Engine.Clock.Offset += TimeSpan.FromMinutes(20);
        Assert.Equal([-5, 10, 25, 40, 55], Rests());

        int[] Rests()
        {
            game.LogIn();
            return [.. Building.Work.Values.Select(end => (int)Math.Round((end - GameUtil.NowTime).TotalMinutes))];
        }
    }

    [Fact]
    public void ACombosCardMustBeActive()
    {
        const int Flowery = 11, Clear = 12;
        using var game = new ServerHost();
        game.Enter().With(a => a.Item(FlowerItem, 1).Material(FlowerRice, 3));
        game.Ask(new ApiBuildingPartsChange(Building.UID, 4, FlowerCard));
        MasterData.BuildingParts[FlowerCard].time_mag = 80;
        long[] materials = [UserData.Material.GetByMasterId(FlowerRice)!.UID, .. PlainMaterials[1..]];
        var batch = game.Ask(new ApiBuildingWorkStart(Building.UID, materials, 1)).workings.Single();

        // Five minutes for each point of quality, 2 + 1 + 1 of the materials and 1 of the card, less a fifth.
        Assert.Equal(Engine.Clock.Now.AddMinutes(20), GameUtil.ToDateTime(batch.fin));
        Assert.Equal([Clear], game.Ask(new ApiBuildingComboList()).combos.Single().combo);

        game.With(a => a.Item(FlowerItem, 1));
        Assert.Equal([Flowery, Clear], Building.Combo);
        var emptied = game.Ask(new ApiBuildingPartsChange(Building.UID, 4, -1));
        Assert.Equal((0, 4), (emptied.part.pid, emptied.part.slot));
        Assert.Equal([Clear], emptied.combo!);
    }

    /// <summary>The groups are flower 1, snow 2, moon 3, wind 4.</summary>
    [Theory]
    [InlineData(PlainRice, PlainWater, FlowerYeast, 0, "2")]
    [InlineData(MoonRice, WindWater, FlowerYeast, 0, "1 2 3 4")]
    [InlineData(MoonRice, WindWater, FlowerYeast, FlowerCard, "1")]
    [InlineData(StarRice, MoonWater, FlowerYeast, 0, "1 4")]
    public void TheCommonestFlavourDecidesTheGroup(int rice, int water, int yeast, int card, string groups)
    {
        using var server = new TestServer();
        var recipe = new Recipe([.. new[] { rice, water, yeast }.Select(id => MasterData.Material[id])],
            card > 0 ? [MasterData.BuildingParts[card]] : []);
        var drawn = Enumerable.Range(0, 200).Select(_ => MasterData.Sake[recipe.DrawSake()].sake_group);
        Assert.Equal(groups, string.Join(' ', drawn.Distinct().Order()));
    }

    /// <summary>
    /// The percentages of the likeliest group's sakes, from the plainest on. One of the rarity that the quality aims
    /// at weighs 256; each step above it divides that by four, each step below by two.
    /// </summary>
    [Theory]
    [InlineData(PlainRice, PlainWater, PlainYeast, 93, 6, 1)]
    [InlineData(StarRice, MoonWater, BoltYeast, 14, 57, 29)]
    public void BetterMaterialsBecomeBetterSake(int rice, int water, int yeast, params int[] percentages)
    {
        const int Draws = 10_000;
        using var server = new TestServer();
        var recipe = new Recipe([.. new[] { rice, water, yeast }.Select(id => MasterData.Material[id])], []);
        var drawn = Enumerable.Range(0, Draws)
            .Select(_ => MasterData.Sake[recipe.DrawSake()])
            .GroupBy(sake => sake.sake_group)
            .MaxBy(group => group.Count())!
            .ToArray();
        var shares = drawn.CountBy(sake => sake.rarity)
            .OrderBy(pair => pair.Key)
            .Select(pair => 100 * pair.Value / drawn.Length);
        Assert.All(shares.Zip(percentages), pair => Assert.InRange(pair.First, pair.Second - 3, pair.Second + 3));
    }

    /// <summary>Two of the bottles are offered while the guide speaks, who promises new friends.</summary>
    [Fact]
    public void NineOfTenNewPlayersMeetManyFriendsWithTheirFirstBottles()
    {
        const int Players = 200, Many = 6;
        using var server = new TestServer();
        var lucky = Enumerable.Range(0, Players).Count(_ =>
        {
            var account = new Account();
            using var turn = new Turn(null!, new Seat(1, 8) { Account = account, Replies = [] }, null!, GameHost.FirstDay);
            NewAccount.Fill(turn, account);
            var friends = Offer(turn, 0, 1).Concat(Offer(turn, 0, 1)).ToList();
            account.TutorialFlags.Add((int)TUTORIAL_FLAGS.FIRST_END);
            for (var sake = 0; sake < account.Sakes.Count; sake++)
                friends.AddRange(Offer(turn, sake, account.Sakes[sake].qty));
            Assert.Equal(10, friends.Count);
            return friends.Distinct().Count() >= Many && friends.Exists(HitsHard) && friends.Exists(Heals);
        });
        Assert.InRange(lucky, Players * .9, Players);

        static IEnumerable<MasterChara.Items> Offer(Turn turn, int sake, int count) => SummonOperations
            .Summon(turn, new() { user_sake_id = turn.Account.Sakes[sake].uid, count = count })
            .charas
            .Select(chara => MasterData.Chara[chara.cid]);

        static bool HitsHard(MasterChara.Items friend) => friend.strength_100 >= 340;

        static bool Heals(MasterChara.Items friend) =>
            MasterData.UniqueSkill[friend.unique_skill_1].opt1 == SKILL_TYPE.RECOVER;
    }

    [Fact]
    public void ManyDrawsAgreeWithTheOddsPages()
    {
        const int Rounds = 600;
        using var server = new TestServer();
        var now = GameHost.FirstDay;
        var account = new Account { CharaMax = 99, Credit = int.MaxValue };
        using var turn = new Turn(null!, new Seat(1, 8) { Account = account, Replies = [] }, null!, now);
        var goods = new Delivery(turn).Add(ITEM_TYPES.SAKE, FlowerSake, 99999)
            .Add(ITEM_TYPES.ITEM, BrewPlan.TavtamaId, 99999);
        foreach (var material in new[] { FlowerRice, PlainWater, FlowerYeast })
            goods.Add(ITEM_TYPES.MATERIAL, material, 99999);
        var building = Buildings.Open(account).uid;

        List<string> friends = [], stars = [], bottles = [];
        for (var round = 0; round < Rounds; round++)
        {
            account.Charas.Clear();
            var charas = SummonOperations.Summon(turn, new()
            {
                user_sake_id = account.Sakes[0].uid,
                count = 10,
            }).charas;
            friends.AddRange(charas.Select(chara => MasterData.Chara[chara.cid].name));
            stars.AddRange(charas.Select(one =>
                MasterData.Rarity[(int)MasterData.IdvValue.CheckRarity(one.str + one.vit + one.tec + one.men)]));

            Brewing.Start(turn, building, [.. account.Materials.Select(stack => stack.uid)], 10);
            foreach (var batch in Brewing.Batches(account, building))
            {
                batch.End = turn.Moment;
                var sake = MasterData.Sake[Brewing.HandOut(turn, batch).sakes![0].sid];
                bottles.Add(sake.name);
            }
        }
        Agree("odds/summon/1", MasterData.Sake[FlowerSake].name, friends);
        Agree("odds/reroll/1", "確率", stars);
        Agree("odds/brewing", "質 ～5", bottles);
    }

    /// <summary>With the first materials: the groups are named by the flavours that the book marks.</summary>
    [Theory]
    [InlineData(0, "札なし", "すっきり 100")]
    [InlineData(3, "花よびの札", "花やか 40", "すっきり 60")]
    [InlineData(4, "雪よびの札", "すっきり 100")]
    [InlineData(5, "月よびの札", "すっきり 60", "ふくよか 40")]
    [InlineData(6, "風よびの札", "すっきり 60", "きりり 40")]
    public void TheBookTheOddsPageAndTheDrawAgree(int card, string heading, params string[] chances)
    {
        const int Draws = 10_000;
        using var game = new ServerHost();
        game.Enter();
        if (card > 0)
        {
            game.With(a => a.Item(MasterData.BuildingParts[card].recipe, 1));
            Building.SetPartsChange(game.Ask(new ApiBuildingPartsChange(Building.UID, 2, card)));
        }

        // Nothing has been brewed: the book tells of what lies in the slots.
        Building.TutorialSetMaterial([PlainRice, PlainWater, PlainYeast]);
        var plan = new BrewPlan(Building);
        Assert.Equal(
            chances.Select(chance => chance.Split(' ')[0]).Order(),
            plan.Combo.Select(tag => MasterData.SakeTags[tag].name).Order());

        var recipe = new Recipe([.. plan.Materials], [.. plan.Cards]);
        var drawn = Enumerable.Range(0, Draws)
            .Select(_ => MasterData.SakeGroup[MasterData.Sake[recipe.DrawSake()].sake_group])
            .Select(group => $"{group.name}（{MasterData.SakeTags[group.tag1].name}）")
            .ToList();
        var promised = Agree("odds/brewing", heading, drawn);
        Assert.Equal(
            chances,
            promised.Where(row => row.Value > 0).Select(row => $"{row.Key.Split('（', '）')[1]} {100 * row.Value:0}"));
    }

    [Fact]
    public void EveryPictureOfTheOddsPagesIsServed()
    {
        using var server = new TestServer();
        string[] pages =
        [
            "brewing",
            .. MasterData.SakeGroup.Keys.Select(id => $"summon/{id}"),
            .. MasterData.Quest.Keys.Select(id => $"quest/{id}"),
        ];
        var pictures = pages.SelectMany(page => new WebPage(Pages.Find("/web/odds/" + page)!).Pictures).ToHashSet();
        Assert.NotEmpty(pictures);
        Assert.All(pictures, address => Assert.NotNull(ResourceFiles.Find(address)));
    }

    /// <summary>
    /// Every chance in the page's first column of that heading lies within four standard deviations of what was drawn.
    /// Returns the chances.
    /// </summary>
    static Dictionary<string, double> Agree(string page, string heading, List<string> drawn)
    {
        var rows = new WebPage(Pages.Find("/web/" + page)!).Blocks
            .Select(block => (block.Kind, Texts: block.Cells?.ConvertAll(cell => cell.Text.Split('\n')[0]) ?? []))
            .SkipWhile(block => !block.Texts.Contains(heading))
            .TakeWhile(block => block.Kind == WebPage.BlockKind.Row)
            .Select(row => row.Texts)
            .ToList();
        var column = rows[0].IndexOf(heading);
        var promised = rows.Skip(1).ToDictionary(
            row => row[0], row => double.Parse(row[column].TrimEnd('%'), CultureInfo.InvariantCulture) / 100);
        Assert.Empty(drawn.Except(promised.Keys));
        foreach (var (name, share) in promised)
        {
            var expected = share * drawn.Count;
            var slack = 4 * Math.Sqrt(expected * (1 - share)) + 1;
            Assert.InRange(drawn.Count(one => one == name), expected - slack, expected + slack);
        }
        return promised;
    }
}
