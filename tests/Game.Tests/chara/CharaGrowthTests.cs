using Network;
using static PlayHost.CharaPlay;
using static PlayHost.Wording;
using static Id.SYSTEM_TEXT;

namespace Game.Tests.Charas;

public class CharaGrowthTests
{
    static readonly string[] stats = ["CharacterLv", "Strength", "Vitality", "Technic", "Menta"];

    static long[] Held => [.. UserData.Chara.Keys];

    [Theory]
    [InlineData(5, false)]
    [InlineData(59, true)]
    public void AFusionOfTenGivesWhatThePreviewShows(int level, bool reachesCap)
    {
        using var game = GameHost.AtHome(with: a =>
        {
            a.Chara(Sakura, level).Chara(FusionOnly, reachesCap ? 40 : 1);
            for (var i = 0; i < 10; i++) a.Chara(1004 + i, level: 1 + i % 3, rank: 1 + i % 2, rarity: 1 + i % 5);
            var wearer = a.Charas()[^2].uid;
            a.Food(1).Send<ApiEquipFood.ResultData>(new ApiEquipFood.SendData
            {
                chara_uid = wearer,
                food_uids = [a.LastUid],
            });
        });
        var chara = UserData.Chara[Spare[0]];
        var feeds = Spare[1..];
        game.ToGrowth(chara.UID, "FusionButton").Picture($"fusion-{level}-empty").Tap("CharaIcon01").Pick(feeds);
        Assert.Equal(feeds[..10], Picked);
        game.Picture($"fusion-{level}-picker").Tap("DecisionButton").Picture($"fusion-{level}-full");
        var preview = stats.Select(stat => Shown.Text(stat + "After")).ToArray();
        var gauge = Gauge;
        var remaining = Shown.Text("RemainingExpNum");
        Assert.Equal(reachesCap, Shown.Text("OverExpNum") != "");

        game.Tap("CharacterFusionButton")
            .Picture($"fusion-{level}-question")
            .Tap("YesButton")
            .Until(() => Shown.All("Veil").Length > 0);
        for (var moment = 0; moment < 3; moment++) game.Wait(.4f).Keep($"fusion-{level}-effect{moment}");
        game.Until(() => Shown.Text("CharacterCountLeft") == "0");
        Assert.NotEmpty(Shown.All("Veil"));
        game.Wait(1).Picture($"fusion-{level}-done").CheckHoldings();
        Assert.Equal(preview, stats.Select(stat => Shown.Text(stat + "Before")));
        Assert.Equal((gauge, remaining), (Gauge, Shown.Text("RemainingExpNum")));
        Assert.Equal(reachesCap, chara.IsLvCap);
        Assert.Equal([chara.UID, feeds[10]], Spare);
        Assert.False(UserData.Foods.GetIndex(0).IsEquip);
    }

    [Fact]
    public void ABaseThatWasLookedAtIsNotNewAgainAfterTheFusion()
    {
        using var game = GameHost.AtHome(with: a => a.Chara(1005).Chara(1006));
        var (chosen, feed) = (Spare[0], Spare[1]);
        game.ToGrowth(UserData.FavoriteChara!.UID, "FusionButton").Tap("CharacterChangeButton");
        game.Hold(chosen).Tap("CloseButton").Pick(chosen).Tap("DecisionButton").Settle();
        game.Tap("CharaIcon01").Pick(feed).Tap("DecisionButton").Settle();
        game.Tap("CharacterFusionButton").Tap("YesButton").Until(() => !UserData.Chara.ContainsKey(feed));
        Assert.False(UserData.Chara[chosen].IsNew);
    }

    [Fact]
    public void FeedsKeepTheirPlacesUntilAnotherBaseIsPicked()
    {
        using var game = GameHost.AtHome(with: a => SixCommon(a.Chara(1010, level: 60)));
        var capped = Spare[0];
        var common = Spare[1..];
        var leader = UserData.FavoriteChara!.UID;
        game.ToGrowth(leader, "FusionButton")
            .Tap("CharaIcon01")
            .Pick(common[3], common[1])
            .Tap("DecisionButton")
            .Settle();
        game.Tap("CharaIcon05")
            .Pick(common[0], common[3], common[3])
            .Tap("DecisionButton")
            .Settle()
            .Tap("CharacterChangeButton")
            .Settle();
        Assert.DoesNotContain(capped, Listed);
        game.Tap("DecisionButton").Settle().Tap("CharacterFusionButton").Settle();
        Assert.Equal([common[3], common[1], common[0]], DialogCharaMixConfirmation.Instance.SelectCharaUIDs);
        Assert.Null(Shown.Text("WarningText"));

        game.Tap("NoButton").Settle().Tap("CharacterChangeButton").Pick(common[1]).Tap("DecisionButton").Settle();
        Assert.Equal("0", Shown.Text("CharacterCountLeft"));
        game.Tap("ReturnButton").UntilOn(Home.SubScene.CharaList).Settle();
        Assert.Equal([common[1]], Picked);
    }

    static float Gauge => ((QvUtil.AeLayerGauge)Shown.Find("ExpBar")!).Rate;

    [Fact]
    public void OnlyTheFeedsThatAreStillSeenAndNoFavouritesAreFused()
    {
        using var game = GameHost.AtHome(with: a => SixCommon(a.Chara(1003, rarity: 2)));
        var rare = Spare[0];
        var common = Spare[1..];
        game.ToGrowth(UserData.FavoriteChara!.UID, "FusionButton")
            .Tap("CharaIcon01")
            .Pick(common[2], rare, common[0], common[1], common[3], common[4]);
        game.Sort("PriorityRerity1", "Check02").Lock(common[0]);
        Assert.Equal([common[2], common[1], common[3], common[4]], Picked);

        // One more is locked in a picker that is then left, and one is tapped away.
        game.Tap("DecisionButton")
            .Settle()
            .Tap("CharaIcon09")
            .Lock(common[3])
            .Tap("ReturnButton")
            .Settle()
            .Tap("CharaIcon01")
            .Settle();
        Assert.Equal("2", Shown.Text("CharacterCountLeft"));
        game.Tap("ReturnButton");
        Assert.Equal(Text(HOME_CHANGE_SUBSCENE_CONFIRM_COMMON), game.Message);
        var before = Held;
        game.Answer(right: false).Settle().Tap("CharacterFusionButton").Settle();
        Assert.Equal([common[1], common[4]], DialogCharaMixConfirmation.Instance.SelectCharaUIDs);
        game.Tap("YesButton").Settle().Wait(2).CheckHoldings();
        Assert.Equal([common[1], common[4]], before.Except(Held));

        game.Tap("CharaIcon01").Pick(common[5]).Tap("DecisionButton").Settle().Tap("HomeButton");
        game.UntilOn(Home.SubScene.Home);
        Assert.False(Home.ChangeSubSceneConfirmation);
    }

    [Theory]
    [InlineData("FusionButton", "CharacterChangeButton")]
    [InlineData("SkillFusionButton", "FusionCharaIcon")]
    [InlineData("SkillFusionButton", "MaterialCharaIcon")]
    public void ASingleChoiceSurvivesASortButNotAFilterThatHidesIt(string screen, string place)
    {
        using var game = GameHost.AtHome(with: a => a.Chara(1005, rarity: 2).Chara(1006));
        var rare = Spare[0];
        var common = Spare[1];
        game.ToGrowth(UserData.FavoriteChara!.UID, screen).Tap(place).Pick(rare).Sort("Check02");
        Assert.Equal([rare], Picked);
        game.Sort("PriorityRerity1");
        Assert.Empty(Picked);
        Assert.NotNull(Shown.Find("DecisionButtonBlack"));
        game.Pick(common);
        Assert.Equal([common], Picked);
    }

    [Fact]
    public void SellingPaysThePriceShownForExactlyThoseShown()
    {
        using var game = GameHost.AtHome(with: a => SixCommon(a.Chara(1003, rarity: 2)).Chara(1010, level: 9, rank: 3));
        var spare = Spare;
        game.ToList().Hold(spare[0]).Tap("ReleaseButton").UntilOn(Home.SubScene.CharaSell).Settle();
        Assert.Equal(spare, Listed.Order());
        game.Pick(spare[7], spare[0], spare[1], spare[2])
            .Sort("PriorityRerity1")
            .Lock(spare[1])
            .Tap("CheckBox")
            .Picture("sell");
        game.Tap("DecisionButton").Picture("sell-question");
        var before = Held;
        var credit = UserData.Player.Credit + int.Parse(Shown.Text("GameCreditText")!);
        Assert.NotNull(Shown.Text("WarningText"));
        game.Tap("NoButton").Settle().Tap("DecisionButton").Tap("YesButton").Settle().CheckHoldings();
        Assert.Equal([spare[2], spare[7]], before.Except(Held));
        Assert.Equal(credit, UserData.Player.Credit);
        Assert.Equal(spare[3..7], Listed.Order());

        // The check box and the icons agree when the screen opens again, and the question on leaving has gone with the
        // choice.
        game.Pick(spare[3]).Hold(spare[4]).Tap("ReleaseButton").Settle().UntilOn(Home.SubScene.CharaSell).Settle();
        Assert.False(Home.ChangeSubSceneConfirmation);
        Assert.True(ScrollCharaIcon.Large().SkillInfoDisp);
        Assert.Same(Loader.Atlas.LoadAsync(Id.Atlas.SelectScreen)["SkillCheckButtonOn"],
            Shown.Find("CheckBox")!.Texture);
    }

    [Fact]
    public void RanksRiseToTheHighestWatchedOrTappedThrough()
    {
        using var game = GameHost.AtHome(with: a => a.Credit(20_000).AllMaterials(200).RaiseCharas(30));
        var chara = UserData.FavoriteChara;
        game.ToGrowth(chara!.UID, "EvoButton")
            .Picture("rank-up")
            .LongPress("NameItemIconPos01")
            .Settle()
            .Tap("CloseButton")
            .Settle();
        var ceremony = DialogCharaRankupPerformance.Instance;
        for (var rank = 2; rank <= chara.Mst.max_rank; rank++)
        {
            game.Tap("DecisionButton")
                .Answer()
                .Until(() => ceremony.IsMain && ceremony.Step > DialogCharaRankupPerformance.State.Load);
            if (rank == 2) Watch();
            while (!DialogCharaRankUpConfirmation.Instance.IsMain) game.Tap(System.Numerics.Vector2.Zero).Wait(.2f);
            game.Picture($"rank-up-{rank}-comparison");
            Assert.Equal(Text(CHARA_RANKUP_END_STR, chara.Str), Shown.Text("StrengthAfterText"));
            Assert.Equal(rank < 5, Shown.Text("SkillIncreaseText") != null);
            game.Tap("YesButton").Settle().CheckHoldings();
            Assert.Equal((rank, rank), (chara.Rank, chara.UniqueSkillLv));
        }
        Assert.Equal(0, UserData.Player.Credit);
        Assert.Equal(Text(CHARA_RANKUP_MAX), Shown.Text("CharaEvoAfterNum"));
        Assert.Null(Shown.Find("DecisionButton"));
        game.Picture("rank-up-highest").Tap("ReturnButton").UntilOn(Home.SubScene.CharaList);
        game.Pick(UserData.Chara.GetIndex(1).UID).Tap("EvoButton").Picture("rank-up-too-poor");
        Assert.Null(Shown.Find("DecisionButton"));

        void Watch()
        {
            game.Wait(1.4f).Keep("rank-up-light").Wait(1.4f).Keep("rank-up-petals");
            game.Until(() => ceremony.Step == DialogCharaRankupPerformance.State.Wait).Wait(.5f).Keep("rank-up-talk");
            Assert.Equal(MasterData.Voice[Sakura, (int)Id.VOICE_TYPE.EVOLUTION1].text, Shown.Text("CharaTalk"));
        }
    }

    [Fact]
    public void AChallengeLeadsToTheFirstWhoCanStillRise()
    {
        const int Before = 10, RankUp = 11;
        using var game = GameHost.AtHome(with: a =>
            a.RaiseCharas(1, rank: 5).Chara(1020).Challenge(Before, DebugApiChangeChallenge.ChallengeState.STATE_RECEIVED));
        game.Tap("ChallengeButton").UntilOn(Home.SubScene.Challenge).Tap("NomalButton").Settle();
        var rows = Engine.Scenes.FindFirst<ScrollChallengeList>()!.RecodeDataList;
        var row = rows.FindIndex(entry => entry.MD.id == RankUp);
        game.TapEntry(row, "ChallengeButton").Answer().UntilOn(Home.SubScene.CharaRankUp).Settle();
        Assert.Equal(MasterData.Chara[1020].name, Shown.Text("CharacterName"));
    }

    [Fact]
    public void SkillsAreAddedUpOrTakenOver()
    {
        long chara = 0, feed = 0;
        int[] skills = [];
        using var game = GameHost.AtHome(with: account =>
        {
            for (var i = 0; i < 90; i++) account.Chara(1004);
            var pools = account.Charas()
                .Skip(3)
                .GroupBy(one => one.gs1)
                .OrderByDescending(pool => pool.Count())
                .ToArray();
            skills = [.. pools.Take(3).Select(pool => pool.Key)];
            var x = Uids(0);
            var y = Uids(1);
            var z = Uids(2);
            chara = Teach(account, x[0], skills[..1], x[1..3]);
            Teach(account, chara, skills[..2], y[..5]);
            feed = Teach(account, x[3], skills[..1], x[4..7]);
            Teach(account, feed, [skills[0], skills[2]], z[..1]);

            long[] Uids(int pool) => [.. pools[pool].Select(one => one.uid)];
        });
        game.ToGrowth(chara, "SkillFusionButton")
            .Picture("skill-base")
            .Tap("MaterialCharaIcon")
            .Pick(feed)
            .Tap("DecisionButton");
        game.Picture("skill-feed");
        Assert.Equal(["3", "5", "5", "1"], Texts("Before01", "After01Red", "Before02Red", "Before03"));
        Assert.NotNull(Shown.Find("GenericSkillUnSelectable03"));
        Assert.NotNull(Shown.Find("FusionButton"));

        // One too many lifts the cover and stops the start; the new skill in place of the first one is a gain too.
        game.Tap("GenericSkillFrame03").Wait(.1f);
        Assert.Null(Shown.Find("FusionButton"));
        game.Tap("GenericSkillFrame01").Wait(.1f);
        Assert.NotNull(Shown.Find("FusionButton"));
        game.Tap("GenericSkillFrame03")
            .Tap("GenericSkillFrame01")
            .Tap("FusionButton")
            .Picture("skill-question")
            .Answer();
        // The question stays until the performance darkens the screen.
        game.Until(() => !Popup.System.Active || Shown.All("Veil").Length > 0);
        Assert.NotEmpty(Shown.All("Veil"));
        for (var moment = 0; moment < 3; moment++) game.Wait(.38f).Keep($"skill-effect{moment}");
        game.Wait(1).Settle().CheckHoldings();
        Assert.Equal([skills[0], skills[1], 0, 0], UserData.Chara[chara].GeneralSkillId);
        Assert.Equal([5, 5, 0, 0], UserData.Chara[chara].GeneralSkillLv);
        Assert.DoesNotContain(feed, Held);

        // A feed that brings nothing can't start, and one that is locked in the picker's details leaves.
        var useless = UserData.Chara.Values.First(one => one.CanSpend
            && one.UID != chara
            && one.GeneralSkillId[0] == skills[0]).UID;
        game.Tap("MaterialCharaIcon").Pick(useless).Sort("Check02").Tap("DecisionButton").Settle();
        Assert.Equal("2", Shown.Text("SkillCountLeft"));
        Assert.Null(Shown.Find("FusionButton"));
        game.Tap("MaterialCharaIcon").Lock(useless);
        Assert.Empty(Picked);
        game.Tap("ReturnButton").Settle();
        Assert.Equal(Text(COMMON_EMPTY), Shown.Text("SkillCountLeft"));

        static IEnumerable<string> Texts(params string[] layers) =>
            layers.Select(layer => Shown.Text("GenericSkillLv" + layer));
    }

    /// <summary>Feeds them one by one. The base gets the rank that has a slot for each of the skills.</summary>
    static long Teach(AccountSetup account, long chara, int[] skills, long[] feeds)
    {
        account.Send<DebugApiChangeCharaRank.ResultData>(
            new DebugApiChangeCharaRank.SendData { chara_uid = chara, rank = skills.Length });
        foreach (var feed in feeds)
            account.Send<ApiCharaSkillPowerUp.ResultData>(
                new ApiCharaSkillPowerUp.SendData { base_uid = chara, mix_uid = feed, skill_ids = skills });
        return chara;
    }

    static AccountSetup SixCommon(AccountSetup account)
    {
        for (var i = 0; i < 6; i++) account.Chara(Sakura);
        return account;
    }
}
