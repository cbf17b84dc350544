using System.Numerics;
using EventScript;
using static Game.Tests.Stories.Scripts;
using static PlayHost.Reading;
using static ScriptCommand;
using Player = Script.Player;
using Talk = EventScript.TalkWindow;

namespace Game.Tests.Stories;

/// <summary>Small scripts for single commands, and damaged ones.</summary>
public class CommandTests
{
    const int Honoka = 1001, Koharubi = 1002;

    static SpineObject? Figure(int chara) => Character.Find($"{chara}_01")!.Figure;

    [Fact]
    public void ScriptsEndAfterSoManySteps()
    {
        const Id.TUTORIAL_FLAGS Held = Id.TUTORIAL_FLAGS.FIRST_END, Missing = Id.TUTORIAL_FLAGS.COOKING_MATERIAL;
        (int Steps, object[] Words)[] scripts =
        [
            (1, [
                Wait, 0, TutorialCheckPoint, 3, TalkName, 5, 0, ApiWait, LoaderScreenWait, FadeWait, SceneChangeWait,
                "Home",
            ]),
            (1, [Jump, 9999, Wait, 100]),
            (1, [FlagCheck, Held, new To("end"), Wait, 100, new Label("end")]),
            (1, [FlagComplete, Held, AdvFlagComplete, 1, TutorialResetSakeCard]),
            (1, [ChoicesSet, 0, SpineCharaMove, Honoka, 1, 2, 3, 4, SpineCharaAnimation, Honoka, 1, "WALK"]),
            (1, [
                SummonResultWait, BattleStartWait, BattleResultWait, BattleResultNextWait, 0, BattlePause, 1,
                BattleArmsUseWait,
            ]),
            (10, [FlagCheck, Missing, new To("end"), Wait, 10, new Label("end")]),
        ];
        using var game = GameHost.AtHome();
        foreach (var (steps, words) in scripts)
        {
            var ended = false;
            game.PlayFile(Write(words), () => ended = Player.Active).Step(steps - 1);
            Assert.False(ended);
            game.Step(steps == 1 ? 1 : 2);
            Assert.True(ended, string.Join(' ', words));
            AssertNothingLeft();
        }
    }

    [Fact]
    public void ALoopWithoutAWaitLetsTheGameGoOn()
    {
        using var game = GameHost.AtHome();
        game.Play(new Label("poll"), FlagCheck, Id.TUTORIAL_FLAGS.COOKING_MATERIAL, new To("end"), Jump, new To("poll"),
            new Label("end"));
        game.Step(3);
        Assert.True(Player.Active);
        UserData.Tutorial.Complete((int)Id.TUTORIAL_FLAGS.COOKING_MATERIAL);
        game.UntilEnd();
    }

    [Fact]
    public void GiftsAndStoriesArePaidOnce()
    {
        using var game = GameHost.AtHome(with: account => account.Currency(0).KeepStories());
        game.Play(AdvFlagComplete, 1, AdvFlagComplete, 1).UntilEnd();
        Assert.Equal(10, UserData.Player.DispCurrency);

        var gift = MasterData.TutorialItems[1];
        game.Beside(account => account.Item(gift.item_id, 0))
            .Play(TutorialGetItem, 1, TutorialGetItem, 1)
            .UntilEnd()
            .CheckHoldings();
        Assert.Equal(gift.quantity, UserData.Item.GetQuantity(gift.item_id));
    }

    [Fact]
    public void ASecondStartKeepsTheFirstCallbackAndEndCallsNone()
    {
        using var game = GameHost.AtHome();
        var calls = "";
        game.PlayFile(Write(TapWait), () => calls += "first")
            .Wait(.1f)
            .PlayFile(Write(Wait, 2), () => calls += "second")
            .UntilEnd();
        game.PlayFile(
            Write(EventSystemEnable, 2, FilterOn, Wait, 5, SceneChangeLoad, "Home", Wait, 100), () => calls += "third")
            .Step();
        Assert.False(Engine.Input.ToolkitEnabled);
        game.UntilEnd().UntilOn(Home.SubScene.Home);
        Assert.Equal("first", calls);
        AssertNothingLeft();
    }

    [Fact]
    public void EachTapWaitNeedsItsOwnTapAndClearLeavesTheFilter()
    {
        using var game = GameHost.AtHome().Play(FilterOn, SoundBgmStop, Clear, TapWait, FilterOff, TapWait).Wait(1);
        Assert.NotEmpty(Shown.All("Tutorial_filter"));
        Assert.False(Sound.Bgm.Playing);
        game.Tap(OnTalk).Wait(1);
        Assert.Empty(Shown.All("Tutorial_filter"));
        Assert.True(Player.Active);
        game.Tap(OnTalk).UntilEnd();
    }

    [Fact]
    public void APictureHidesWithoutUnloadingAndSoundsOutliveTheScript()
    {
        const Id.Atlas Picture = Id.Atlas.EventBg_EventBg01;
        using var game = GameHost.AtHome().Play(
            BgDisp, 1, Picture, SoundBgmPlay, Id.Bgm.tav_bgm_result, TapWait,
            BgDisp, 0, Picture, TapWait,
            BgDisp, 1, Picture, TapWait,
            SoundSePlay, Id.Se.JINGLE003_tav_jingle_win, SoundVoicePlay, Id.Voice.V_1001_0001);
        game.Wait(2);
        Assert.Single(Shown.All("BgPos"));
        game.Tap(OnTalk).Step();
        Assert.Empty(Shown.All("BgPos"));
        game.Tap(OnTalk).Step();
        Assert.Single(Shown.All("BgPos"));

        Sound.Voice.Stop(0);
        game.Tap(OnTalk).UntilEnd().Until(() => Sound.Voice.Playing, 30);
        Assert.True(Sound.Bgm.CheckPlaying(Id.Bgm.tav_bgm_result));
        Assert.True(Sound.Se.CheckPlaying(Id.Se.JINGLE003_tav_jingle_win));
    }

    [Fact]
    public void AFriendWhoCalmsDownGoesOnMoving()
    {
        using var game = GameHost.AtHome().Play(
            SpineCharaLoad, Honoka, 1, SpineCharaDisp, Honoka, 1, 1, 0, SpineCharaAnimation, Honoka, 1, "GLAD", Wait, 30,
            SpineCharaAnimation, Honoka, 1, "IDLE", TapWait);
        game.Wait(20);
        var moment = Figure(Honoka)!.AnimationTime;
        game.Wait(.5f);
        Assert.NotEqual(moment, Figure(Honoka)!.AnimationTime);
    }

    [Theory]
    [InlineData("#ff0000ab#r", "#ff0000|#ff0000a|#ff0000ab|#ff0000ab#r")]
    [InlineData("a#ff", "a|a＃|a＃f|a＃ff")]
    [InlineData("", "")]
    public void ALineIsTypedWithWholeEscapes(string line, string steps)
    {
        using var game = GameHost.AtHome().Play(TalkText, line);
        game.Until(() => Talk.State is Talk.Status.PLAY or Talk.Status.TAP_WAIT);
        var shown = new List<string> { Line! };
        while (!LineWaits)
        {
            game.Step();
            shown.Add(Line!);
        }
        Assert.Equal(steps, string.Join('|', shown));
        game.Wait(1).Tap(OnTalk).UntilEnd();
    }

    [Fact]
    public void OneTapShowsTheLineAndASecondGoesOn()
    {
        const string Long = "いろはにほへとちりぬるをわかよたれそつねならむ";
        using var game = GameHost.AtHome()
            .Play(TalkText, Long, TutorialText, Long)
            .Until(() => Talk.State == Talk.Status.PLAY);
        game.Tap(new Vector2(0, 250));
        Assert.NotEqual(Long, Line);
        game.Tap(OnTalk).Wait(.2f);
        Assert.Equal(Long, Line);
        Assert.IsType<Script.TalkText>(Player.Current);

        game.Tap(OnTalk).Until(() => Talk.State == Talk.Status.PLAY_TUTORIAL).Tap(OnTalk).Wait(1);
        Assert.Equal(("didi", Long), (Shown.Text("CharaName"), Line));
        game.Tap(OnTalk).UntilEnd();
    }

    [Fact]
    public void AChoiceMayLeadStraightToOtherChoices()
    {
        using var game = GameHost.AtHome().Play(
            SkipButton, new To("end"),
            ChoicesSet, new Block(("a", "end"), ("b", "more")),
            new Label("more"), ChoicesSet, new Block(("c", "end"), ("d", "end"), ("e", "end")),
            new Label("end"));
        game.Choose(1).Wait(1);
        Assert.Equal(["c", "d", "e"], Shown.All("WhiteText_4").Select(layer => layer.String));
        Assert.Equal([0, -162, -324], Choices.Cells.Select(cell => cell.Ae.Y));

        // The skip leads to the very end of the file.
        game.TapSkip().Answer().UntilEnd();
        Assert.False(Popup.System.Active);
    }

    [Fact]
    public void FiguresFadeMoveAndTakeTheFocusEvenWhileTimeStandsStill()
    {
        using var game = GameHost.AtHome().Play(
            SpineCharaLoad, Honoka, 1, SpineCharaLoad, Koharubi, 1, SpineCharaLoad, Honoka, 1,
            SpineCharaDisp, Honoka, 1, 1, 0, SpineCharaDisp, Koharubi, 1, 1, 0,
            SpineCharaFocus, Koharubi, 1, SpineCharaSize, Koharubi, 1, 80, SpineCharaLayer, Koharubi, 1, 2, TapWait,
            SpineCharaFade, Koharubi, 1, 50, 10, SpineCharaDisp, Honoka, 1, 0, 60, SpineCharaMove, Honoka, 1, 300, -100,
            10, TapWait,
            SpineCharaClear, Honoka, 1, TapWait);
        game.Until(() => Player.Current is Script.TapWait);
        Assert.Equal((.5f, .5f), (Figure(Honoka)!.Trans.LocalScale.X, Figure(Honoka)!.Col.R));
        Assert.Equal(
            (.8f, 1f, 2f),
            (Figure(Koharubi)!.Trans.LocalScale.X, Figure(Koharubi)!.Col.R, Figure(Koharubi)!.Trans.LocalPosition.Z));

        Engine.Time.Scale = 0;
        var moment = Figure(Koharubi)!.AnimationTime;
        game.Tap(OnTalk).Wait(.5f);
        Assert.NotEqual(moment, Figure(Koharubi)!.AnimationTime);
        Assert.Equal(.5f, Figure(Koharubi)!.Alpha);
        Assert.Equal(new Vector3(300, -100, 0), Figure(Honoka)!.Trans.LocalPosition);
        Assert.False(Figure(Honoka)!.Visible, "the move ended first, and ran the fade's end action");

        game.Tap(OnTalk).Step();
        Assert.Equal(["1002_01"], Character.CharaDic.Keys);

        // This one is ended while it loads.
        game.Play(SpineCharaLoad, 1003, 1).Step();
        Player.End();
        AssertNothingLeft();
    }

    /// <summary>The tutorial's own tests make the guided moves.</summary>
    [Fact]
    public void AScriptPausesABattleAndWaitsForItsBoxes()
    {
        using var game = GameHost.AtHome(with: account => account.RaiseCharas(30)).SetOut(101);
        game.Play(BattleStartWait, BattleResultNextWait, 3, BattlePause, 1, Wait, 2)
            .Until(() => Player.Current is Script.Wait)
            .Wait(1);
        Assert.True(Player.Active, "game time stands still");
        Assert.False(BattlePlay.Core.UIDeck.Enable);

        game.Play(BattlePause, 0)
            .UntilEnd()
            .Tap("BattleAuto")
            .Play(BattleResultWait)
            .UntilStep(Battle.TutorialState.SelectReward)
            .UntilEnd();

        var panel = Qv.EngineEx.Create<DebugBattleResult>();
        panel.Open(BattlePlay.Core.AllyList, null!);
        Assert.Equal(BattlePlay.Core.AllyList.Count, panel.Rows.Count);
    }

    [Fact]
    public void ADamagedScriptEndsWithAMessageAndWithoutItsCallback()
    {
        const int Bracket = (int)ScriptCheck.BRACKET;
        (int Offset, byte[] File)[] damaged =
        [
            (0, []),
            (8, Write()),
            (0, [1, 0, 0, 0, 9, 0, 0, 0, 2, 0, 0, 0]),
            (0, [1, 0, 0, 0, 255, 255, 255, 255, 2, 0, 0, 0]),
            (12, Write(Clear, 53)),
            (8, Write(-1)),
            (8, Write(Wait, 1)[..^1]),
            (8, Write(Jump, 8)[..^2]),
            (8, Write(TalkText, "abc")[..^2]),
            (8, Write(ChoicesSet, new Block(("a", "end")), new Label("end"))[..^6]),
            (8, Write(ChoicesSet, Bracket | 14, "a", 8, 0)),
            (8, Write(ChoicesSet, Bracket | 4, 0)),
            (16, Write(Wait, 0, Jump, 12)),
            (8, Write(SkipButton, -4)),
            (16, Write(FadeOut, 0, SpineCharaLoad, Honoka, 7)),
            (16, Write(FadeOut, 0, SceneChangeLoad, "Nowhere")),
            (16, Write(FadeOut, 0, SceneChangeWait, "Nowhere")),
            (16, Write(FadeOut, 0, TutorialButtonFilter, 7)),
            (16, Write(EventSystemEnable, 0, AeAreaTap, Id.Ae.SideMenu, Id.Atlas.SideMenu, "Nothing")),
        ];
        using var game = GameHost.AtHome().ExpectError("script Small");
        foreach (var (offset, file) in damaged)
        {
            game.PlayFile(file, () => Assert.Fail("it would be paid")).UntilEnd();
            Assert.Contains($"script Small, offset {offset}:", game.LastLines.Last());
            Assert.Equal(UserText.Get(Id.USER_TEXT.SCRIPT_DAMAGED), game.Message);
            game.Answer();
            AssertNothingLeft();
        }
    }
}
