using Game.Tests.Play;
using Id;
using Network;
using static PlayHost.BreweryVisit;

namespace Game.Tests.Brewery;

/// <summary>The screens of the summon, played against the server.</summary>
public sealed class SummonTests
{
    // Rows of the sample tables.
    const int PlainFlowerSake = 1, PlainMoonSake = 3, FineSnowSake = 7, MoonSake = 8, MoonGroup = 3;

    static int RerollPrice => MasterData.Constants[CONSTANTS.INDIVIDUAL_VALUE_REROLL_COST_BASE];

    [Fact]
    public void HeldGroupsComeFirstAndTheRarityFallsBack()
    {
        using var game = GameHost.AtHome(with: a => a.AllSakes(0).Sake(MoonSake, 7).Sake(FineSnowSake, 1));
        game.Tap("DedicationButton").Until(() => Shown.All("SakePossession").Length > 0);
        Assert.NotEmpty(Shown.All("SakeBanner"));
        game.UntilList().Wait(1).Keep("summon-list");
        Assert.Equal(["1", "7", "0", "0"], Shown.All("SakePossession").Take(4).Select(count => count.String));

        (int Group, int Rarity, bool Single, string Multi)[] banners =
            [(2, 4, true, null), (3, 3, true, "まとめて7本"), (1, 1, false, null), (4, 1, false, null)];
        foreach (var (index, expected) in banners.Index())
        {
            game.TapEntry(index, "SakeBanner").UntilTop().Wait(.5f).Keep($"summon-top-{expected.Group}");
            var multi = Shown.Find("ContinuousVotiveButton") == null ? null : Shown.Text("ContinuousVotiveText2");
            Assert.Equal(
                expected, (UISummonTop.SelectGroupId, UISummonTop.Rarity, Shown.Find("VotiveButton") != null, multi));
            game.Tap("ReturnButton").UntilList();
        }
        game.Tap("ReturnButton").UntilOn(Home.SubScene.Home);
    }

    [Fact]
    public void TenAtOnceIntroduceOnlyFirstCopiesAndKeepTheirOwnPrices()
    {
        // One who has lived with the player before is known, too.
        using var game = GameHost.AtHome(with: a => a.AllSakes(0).Sake(PlainFlowerSake, 10).Chara(CharaPlay.FusionOnly)
            .Send<ApiCharaSell.ResultData>(new ApiCharaSell.SendData { chara_uids = [a.LastUid] }))
            .ToShrine();
        var known = UserData.Library.CharaIdList.ToHashSet();
        Assert.Contains(CharaPlay.FusionOnly, known);
        game.Tap("ContinuousVotiveButton").Answer().UntilPerformance();
        var charas = UISummonMulti.Charas;
        var firstCopies = charas.Select(chara => known.Add(chara.CharaId)).ToArray();
        Assert.Contains(false, firstCopies);
        Assert.Equal(firstCopies, UISummonMulti.IsNew);
        Assert.Equal(firstCopies.Count(first => first), game.MeetNewFriends());
        game.UntilCards().CheckHoldings().Keep("summon-ten");
        Assert.Equal(
            firstCopies, Enumerable.Range(1, 10).Select(place => Shown.Find($"SummonResultNew{place:00}") != null));

        var drops = UserData.Player.Currency;
        game.Tap("DiceButton03").UntilResult().Tap("CurrencyRerollButton").Answer().UntilResult();
        game.Tap("DiceRerollButton").Answer().UntilResult().Tap("ResultChackButton").UntilCards().CheckHoldings();
        Assert.Equal(($"{drops - RerollPrice}", "2"), (Shown.Text("CurrencyNum"), Shown.Text("DiceNum")));
        foreach (var (place, price) in new[] { ("CharaIcon04", RerollPrice), ("CharaIcon03", 3 * RerollPrice) })
        {
            game.Tap(place).UntilResult();
            Assert.Equal($"{price}", Shown.Text("CurrencyRerollNum"));
            game.Tap("ResultChackButton").UntilCards();
        }

        game.Tap("PlusButton").BuyPack("しずくの小びん").Acknowledge().Tap("CloseButton").UntilCards();
        Assert.True(UserData.Player.Currency > drops);
        Assert.Equal($"{UserData.Player.Currency}", Shown.Text("CurrencyNum"));

        game.LongPress("CharaIcon07").Layer("CloseButton");
        Assert.Contains(charas[6].Name, Shown.AllTexts());
        game.Wait(.1f).Tap("CloseButton").UntilCards();
        game.Tap("ResultListChackButton").UntilTop().LogInAgain();
        Assert.Equal(0, Bottles);
    }

    [Fact]
    public void OneTapEndsThePerformanceAndAnotherTurnsAllCards()
    {
        using var game = GameHost.AtHome(with: a => a.AllCharas().Sake(PlainFlowerSake, 10)).ToShrine();
        game.Tap("ContinuousVotiveButton").Answer().UntilPerformance().Wait(1).TapAnywhere();
        game.Until(() => Shown.Find("CharaIcon01") != null, 20).Wait(2).Keep("summon-ten-turning");
        Assert.False(((UISummonMulti)Scene.CurrentUI!).IsIdle);
        game.TapAnywhere().Until(() => ((UISummonMulti)Scene.CurrentUI).IsIdle, 30);
        Assert.False(GameDialog.Active);
    }

    [Fact]
    public void SkippingStillIntroducesNewFriendsAndOneFreePlaceIsEnough()
    {
        using var game = GameHost.AtHome(with: a =>
        {
            for (var held = 3; held < MasterData.Constants[CONSTANTS.INIT_CHARA_MAX] - 1; held++) a.Chara(1001);
            a.AllSakes(0).Sake(PlainFlowerSake, 11);
        });
        game.ToShrine().Tap("ContinuousVotiveButton").Answer().UntilPerformance().TapAnywhere().Wait(.7f).TapAnywhere();
        Assert.Equal(UISummonMulti.IsNew.Count(first => first), game.MeetNewFriends());
        game.UntilCards().Tap("ResultListChackButton").UntilTop().CheckHoldings();
        Assert.Equal(UserData.Player.CharaHolderMax + 9, UserData.Chara.Count);

        // The extension summons nothing by itself.
        var room = UserData.Player.CharaHolderMax;
        Assert.Equal(MasterData.TextSystem[SYSTEM_TEXT.SUMMON_CHARA_HOLDER_OVER], game.Tap("VotiveButton").Message);
        game.Answer().Answer().UntilTop().CheckHoldings();
        Assert.Equal(
            (room + MasterData.Constants[CONSTANTS.CHARA_EXTENSION_COUNT], 1),
            (UserData.Player.CharaHolderMax, Bottles));
    }

    [Fact]
    public void EachTapEndsOneEntranceOfTheResult()
    {
        using var game = GameHost.AtHome(with: a =>
            a.Currency(RerollPrice).Item(CONSTANTS.INDIVIDUAL_VALUE_REROLL_ITEM, 0))
            .ToShrine();
        game.Tap("VotiveButton").Answer().UntilPerformance().TapAnywhere().Until(() => Shown.Text("CharaName") != null);
        foreach (var next in new[] { "StrengthNum", "ResultChackButton", "Speech" })
        {
            Assert.Empty(Shown.All(next));
            game.TapAnywhere().Step();
            Assert.NotEmpty(Shown.All(next));
        }

        // Exactly the price is enough, once; there is no die.
        Assert.Null(Shown.Find("DiceRerollButton"));
        game.Tap("CurrencyRerollButton").Answer().UntilResult().Tap("CurrencyRerollButton").Answer();
        Assert.Equal(MasterData.TextSystem[SYSTEM_TEXT.GAME_CURRENCY_NOT_ENOUGH], game.Message);
        game.Answer(right: false).UntilResult().CheckHoldings();

        // Nothing shows until the server has made the values final.
        game.LoseServer().ExpectError("").Tap("ResultChackButton").Until(() => Popup.System.Active);
        Assert.True(Qv.Fade.Displaying);
        game.FindServer().Answer().UntilTop();
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    [InlineData(true, false)]
    public void AKilledSummonIsOfferedAtTheTitle(bool multi, bool resume)
    {
        var device = GameHost.NewDevice();
        string values;
        long[] charas;
        using (var game = GameHost.AtHome(device, a => a.AllCharas()).ToShrine())
        {
            OpenResult(game.Tap(multi ? "ContinuousVotiveButton" : "VotiveButton").Answer(), multi);
            game.Tap("CurrencyRerollButton").Answer().UntilResult();
            values = ShownValues();
            charas = [.. UserData.Chara.Keys];
        }

        using var again = new GameHost(device);
        again.UntilTitle().Tap("Tap").Answer(resume);
        if (resume)
        {
            OpenResult(again, multi);
            Assert.Equal((values, $"{2 * RerollPrice}"), (ShownValues(), Shown.Text("CurrencyRerollNum")));
            again.Tap("ResultChackButton");
            if (multi) again.UntilCards().Tap("ResultListChackButton");
            again.UntilList().CheckHoldings();
        }
        else again.UntilOn(Home.SubScene.Home);

        // The title would stop at its question.
        again.LogInAgain();
        Assert.Equal(charas, UserData.Chara.Keys);
    }

    [Fact]
    public void AResumeAfterARestartForgetsTheGroupAndSkipsWhoIsGone()
    {
        using var game = GameHost.AtHome().ToShrine();
        game.Tap("VotiveButton").Answer().UntilPerformance();
        var kept = UISummonSingle.Chara.UID;

        // Our server never names a character that is gone, so the test adds one to what the login has brought.
        Restart(open => [new() { uid = 7 }, .. open]).UntilPerformance().TapAnywhere().UntilResult();
        Assert.Equal(kept, DialogSummonResult.Instance.Chara.UID);
        game.Tap("ResultChackButton")
            .UntilList()
            .TapEntry(0, "SakeBanner")
            .UntilTop()
            .Tap("VotiveButton")
            .Answer()
            .UntilPerformance();
        Restart(_ => [new() { uid = 7 }]).UntilBrewery();

        GameHost Restart(Func<ApiLogin.RerollCharaData[], ApiLogin.RerollCharaData[]> change)
        {
            GameManager.LoadScene("Restart");
            _ = game.UntilScene("Title").UntilTitle().Tap("Tap").Message;
            UserData.Player.Reroll = change(UserData.Player.Reroll!);
            return game.Answer();
        }
    }

    [Fact]
    public void ThePopupOfASakeLeadsToItsSummon()
    {
        using var game = GameHost.AtHome(with: a => a.AllSakes(0)).ToBrewery().PickMaterials().Brew(1);
        game.TapEntry(0, "GetButton").Tap("ItemButton").Layer("PreButton");
        var brewed = UserData.Sake.Values.Single(sake => sake.Quantity > 0).Mst;
        Assert.Equal(brewed.name, game.TapEntry(0, "ItemIcon160").PopupTitle());
        game.Tap("TransitionButton").UntilTop();
        Assert.Equal((brewed.sake_group, (int)brewed.rarity), (UISummonTop.SelectGroupId, UISummonTop.Rarity));
        game.Tap("VotiveButton").Answer().UntilResult().Tap("ResultChackButton").UntilTop().CheckHoldings();
    }

    [Fact]
    public void ThePopupOfASakeInTheWarehouseLeadsToItsSummon()
    {
        using var game = GameHost.AtHome(with: a => a.Sake(MoonSake, 2).Sake(PlainMoonSake, 1));
        game.Tap("SubMenuButton").Tap("WarehouseButton").UntilOn(Home.SubScene.Warehouse).Tap("TabButtonC");
        Assert.Equal(MasterData.Sake[MoonSake].name, game.TapEntry(3, "Plate").PopupTitle());
        game.Tap("TransitionButton").UntilTop();
        Assert.Equal(
            (MoonGroup, 3, "2"), (UISummonTop.SelectGroupId, UISummonTop.Rarity, Shown.Text("PossessionNumber")));
        game.Tap("RareButton2").Step();
        Assert.Equal((2, "1"), (UISummonTop.Rarity, Shown.Text("PossessionNumber")));
        Assert.Null(Shown.Find("RareButton1"));

        game.Tap("QuestionButton").Until(() => GameDialog.Active).ClosePage().UntilTop();
        RestTests.Rest(game);

        // Long presses still work after the popup has gone with its scene.
        game.Tap("ReturnButton").UntilList().Tap("ReturnButton").UntilOn(Home.SubScene.Home).ToBrewery();
        Assert.NotEmpty(game.Tap("MaterialBlankIcon1").LongPressEntry(0, "Plate").PopupTitle());
    }

    [Fact]
    public void EveryFigureStandsLargeAndWholeBetweenThePanels()
    {
        using var game = GameHost.AtHome();
        var holder = new ReplaceableObject();
        foreach (var chara in MasterData.Chara.Values)
        {
            holder.LoadChara<SpineObject>(ResourcePath.CharaToHomePrefab(chara.id, 1));
            game.Until(() => holder.Ready);
            holder.Spine!.GameObj!.LocalScale = System.Numerics.Vector3.One;
            var box = holder.Spine.SkeletonAnim!.Bounds;
            Fits(box * .55f * chara.sm_top_spine_scale, 450 + chara.sm_top_spine_offset_x,
                chara.sm_top_spine_offset_y - 50, 30, 960);
            Fits(box * .5f * chara.sm_result_spine_scale, chara.sm_result_spine_offset_x,
                chara.sm_result_spine_offset_y - 50, -380, 380);
        }
        holder.Delete();

        static void Fits(System.Numerics.Vector4 box, float x, float y, float left, float right)
        {
            Assert.InRange(box.W, 700, 1000);
            Assert.InRange(x + box.X, left, right - box.Z);
            Assert.InRange(y + box.Y, -540, 540 - box.W);
        }
    }

    [Theory]
    [InlineData("blue", CHARA_TYPE.BRAND_NONE, 2)]
    [InlineData("gold", CHARA_TYPE.BRAND, FineSnowSake)]
    public void ThePerformanceEndsInWhiteAndTheResultRisesFromIt(string colour, CHARA_TYPE kind, int sake)
    {
        using var game = GameHost.AtHome(with: a => a.AllSakes(0).Sake(sake, 1)).ToShrine();
        game.Tap("VotiveButton").Answer().UntilPerformance();
        Assert.Equal(kind, UISummonSingle.Chara.Mst.is_brand);
        Assert.Equal(kind == CHARA_TYPE.BRAND, Scene.CurrentUI!.Ae[AeId.Gacha.aura2_1].Visible);

        var ae = Scene.CurrentUI.Ae;
        var strip = new Filmstrip(game);
        foreach (var frame in new[] { 18, 46, 118, 186, 228, 254, 272, 285 })
        {
            game.Until(() => ae.Frame >= frame);
            strip.Add();
        }
        strip.Keep($"summon-performance-{colour}");

        // No frame between the end of the performance and the first of the result shows anything else.
        game.Platform.Resize(192, 108);
        game.Until(() => ae.Frame >= 304);
        while (Shown.Text("CharaName") == null) Assert.Equal(0xFFFFFF, game.TakePicture().At(96, 54));
        game.Platform.Resize(1920, 1080);
        game.UntilResult().Wait(2).Keep($"summon-result-{colour}");
    }

    /// <summary>Skips the performance; in a multi summon opens the second character.</summary>
    static void OpenResult(GameHost game, bool multi)
    {
        game.UntilPerformance().TapAnywhere();
        if (multi) game.UntilCards().Tap("DiceButton02");
        game.UntilResult();
    }
}
