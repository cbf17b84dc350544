using System.Numerics;
using Engine;
using TestHost;
using SubScene = Home.SubScene;

namespace Game.Tests.Play;

/// <summary>The home screen itself: it speaks, moves and tells what is new.</summary>
public sealed class HomeTopTests
{
    static readonly Id.VOICE_TYPE[] greetings = [Id.VOICE_TYPE.LOGIN, Id.VOICE_TYPE.HOME];

    static bool IsLine(string text, params Id.VOICE_TYPE[] types) =>
        types.Any(type => MasterData.Voice.GetVoiceList(UserData.FavoriteChara!.CharaId)[(int)type]
            .Exists(line => line.text == text));

    static T Only<T>() where T : Component => EngineHost.Components.OfType<T>().Single(one => !one.Destroyed);

    [Fact]
    public void TheCharacterGreetsAndSpeaksWhenLeftAlone()
    {
        using var game = GameHost.AtHome();
        Assert.True(IsLine(HomeVisit.Text("CharaTalk")!, greetings));
        game.Until(() => HomeVisit.Text("CharaTalk") == null, "the balloon goes");
        game.Press("CharaTapArea").TouchBeside().Release().Step(2);
        Assert.False(Sound.Voice.Playing, "two fingers zoom, and the one that stays longer taps nothing");
        game.Tap("CharaTapArea").Step(2);
        Assert.True(Sound.Voice.Playing);
        Assert.True(IsLine(HomeVisit.Text("CharaTalk")!, Id.VOICE_TYPE.HOME));
        game.Keep("home-talk").Until(() => HomeVisit.Text("CharaTalk") == null);
        game.Until(() => HomeVisit.Text("CharaTalk") != null, "the character speaks by itself");
        Assert.True(IsLine(HomeVisit.Text("CharaTalk")!, Id.VOICE_TYPE.NEGLECT));

        // Long after the tap it still breathes.
        var figure = Only<Figure>();
        var pose = Pose(figure);
        game.Wait(.5f);
        Assert.NotEqual(pose, Pose(figure));
    }

    static Vector3[] Pose(Figure figure) =>
        Array.ConvertAll(
            figure.Data!.File.Bones, bone => figure.TryGetBone(bone.Name, out var place, out _) ? place : default);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AfterAStoryTheCharacterSpeaksAndADamagedOneDoesNotReturn(bool damaged)
    {
        const int Toast = 8, NoScript = 9999;
        using var game = GameHost.AtHome(with: account => account.OpenQuest(511).CompleteStories(Toast).KeepStories());
        game.Read().UntilIdle();
        if (damaged)
        {
            game.ExpectError("9999");
            MasterData.Adventure[Toast].file = NoScript;
            UserData.Adventure = new();
            UserData.Adventure.AddData(Toast);
            game.Tap("CharactorButton").UntilOn(SubScene.CharaList).Wait(1).Tap("HomeButton");
            Assert.Equal(UserText.Get(Id.USER_TEXT.SCRIPT_DAMAGED), game.Message);
            game.Answer();
        }
        game.Until(() => HomeVisit.Text("CharaTalk") != null, "the character speaks");
        Assert.True(IsLine(HomeVisit.Text("CharaTalk")!, Id.VOICE_TYPE.HOME));

        game.Tap("CharactorButton").UntilOn(SubScene.CharaList).Wait(1);
        game.Tap("HomeButton").UntilOn(SubScene.Home).Step(5);
        Assert.False(Popup.System.Active || Script.Player.Active);
    }

    [Fact]
    public void TheFirstBalloonOnlyOpens()
    {
        using var game = GameHost.AtHome();
        game.Wait(1).ToBrewery().Tap("ReturnButton").Until(() => Sound.Se.CheckPlaying(Id.PkgSe.SE005_sys_window_open));
        Assert.False(Sound.Se.CheckPlaying(Id.PkgSe.SE006_sys_window_close));
        // Who comes back is not greeted as if the game had just begun.
        game.Until(() => HomeVisit.Text("CharaTalk") != null);
        Assert.True(IsLine(HomeVisit.Text("CharaTalk")!, Id.VOICE_TYPE.HOME));
    }

    [Fact]
    public void BannersGoByAndFollowTheFinger()
    {
        using var game = GameHost.AtHome();
        var banner = Only<UIBanner>();
        var width = banner.BannerArea.W;
        var count = banner.BannerData.Length;
        Assert.True(count >= 3);
        int Page() => (int)MathF.Round(banner.PosX / width);
        // Rested, wherever the time before has left it.
        void Rest() => game.Until(() => banner.PosX % width == 0).Step(2);

        Rest();
        foreach (var _ in banner.BannerData)
        {
            var page = Page();
            game.Until(() => Page() != page).Until(() => banner.PosX % width == 0);
            // Long enough to be read.
            game.Wait(4);
            Assert.Equal((page + 1) % count, Page());
        }
        var now = Page();
        foreach (var (share, steps, moves) in new[]
        {
            (-.2f, 30, 0), (-.3f, 30, 1), (-.15f, 2, 1), (.3f, 30, -1), (.4f, 30, -1), (.15f, 2, -1),
        })
        {
            var x = 960 + banner.BannerArea.X + width / 2 - share * width / 2;
            var y = 540 + banner.BannerArea.Y + 40;
            game.Drag(x, y, x + share * width, y, steps);
            Rest();
            now = (now + moves + count) % count;
            Assert.Equal((share, now), (share, Page()));
        }
        game.Until(() => banner.PosX % width != 0);
        game.Platform.Touch(0, TouchPhase.Began, 960 + banner.BannerArea.X + 40, 540 + banner.BannerArea.Y + 40);
        game.Step(3);
        var held = banner.PosX;
        game.Step(20);
        Assert.Equal(held, banner.PosX);
        game.Keep("banner-held");
        // Lifted on it, the finger would tap.
        game.Platform.Touch(0, TouchPhase.Ended, 960 + banner.BannerArea.X + 40, 540 + banner.BannerArea.Y - 40);
        Rest();
        // Also when home has been left and opened again.
        for (var i = 0; i < 2; i++)
        {
            game.Until(() => MasterData.HomeBanner[banner.BannerData[Page()]].value == nameof(SubScene.Library));
            Rest();
            game.Tap("BannerArea")
                .UntilOn(SubScene.Library)
                .Until(() => UIHomeLibrary.SendingFlag)
                .Wait(.2f)
                .Tap("ReturnButton")
                .UntilOn(SubScene.Home);
        }
    }

    [Fact]
    public void TheTickerRunsWithoutAnEnd()
    {
        using var game = GameHost.AtHome();
        var text = Shown.Find("TickerText");
        var before = text!.X;
        var wraps = 0;
        for (var i = 0; i < 1800; i++, before = text.X)
        {
            game.Step();
            if (text.X > before) wraps++;
        }
        Assert.InRange(wraps, 1, 10);

        // A short one is repeated until the screen is full, whatever part of it has run out.
        var ticker = Ticker.Instance!;
        ticker.SetTickerText([new() { text = "#FF0000酒#r\n" }]);
        var size = text.Environment!.FontSize;
        var one = ticker.GetSizeW("酒" + new string('　', 17), size);
        Assert.InRange(ticker.GetSizeW(text.String, size), one + 1920, 2 * one + 1920);
        Assert.DoesNotContain('\n', text.String);
        ticker.SetTickerText([]);
        Assert.Equal("", text.String);
        game.Wait(1);
    }

    [Theory]
    [InlineData("04-01 03:59", "04-01 04:01", true)]
    [InlineData("04-01 04:01", "04-01 23:00", false)]
    [InlineData("04-01 04:01", "04-02 03:59", false)]
    [InlineData("04-01 05:00", "04-02 04:30", true)]
    [InlineData("04-01 03:00", "04-02 03:00", true)]
    [InlineData("04-03 12:00", "04-02 12:00", true)]
    public void TheNewsAreDueOnceADayFromFourOn(string shown, string now, bool due)
    {
        static DateTime At(string time) => DateTime.Parse($"2026-{time}");
        var save = SaveLoad.Data;
        SaveLoad.Data = new() { InfoTime = At(shown).Ticks };
        GameUtil.UpdateNowTime(At(now));
        Home.InformationOn = false;
        UIHome.InformationCheck();
        Assert.Equal(due, Home.InformationOn);
        SaveLoad.Data = save;
        Home.InformationOn = false;
        GameUtil.UpdateNowTime(Clock.Now);
    }

    [Fact]
    public void TheHeaderOfHomeTakesNoClicksOnTheMap()
    {
        using var game = GameHost.AtHome(with: account => account.Stamina(0).AllFlags());
        var plate = Shown.Middle(game.Layer("StaminaPlate"));
        game.ToField().Tap("MapButton").Wait(1).Tap(plate).Tap("HomeButton").UntilOn(Home.SubScene.Home).Wait(1);
        Assert.Equal(
            GameUtil.GetTimeText_mmss(UserData.Player.StaminaRecoverTime - GameUtil.NowTime).ToString(),
            HomeVisit.Text("StaminaTimeNum"));
    }

    [Fact]
    public void StaminaComesBackBeforeThePlayersEyes()
    {
        using var game = GameHost.AtHome();
        Assert.Equal(UserData.Player.StaminaMax.ToString(), HomeVisit.Text("StaminaNumRight"));
        UserData.Player.Stamina -= 2;
        UserData.Player.StaminaRecoverTime = GameUtil.NowTime.AddSeconds(30);
        UserData.Player.StaminaRecoverAllTime = GameUtil.NowTime.AddMinutes(61);
        var left = UserData.Player.Stamina;
        game.Step(2);
        Assert.Equal((left.ToString(), "00:29"), (HomeVisit.Text("StaminaNumLeft"), HomeVisit.Text("StaminaTimeNum")));
        game.Keep("stamina").Tap("StaminaPlate").Step(2);
        Assert.Equal("01:01", HomeVisit.Text("StaminaTimeNum"));
        game.Wait(31);
        Assert.Equal((left + 1).ToString(), HomeVisit.Text("StaminaNumLeft"));
        UserData.Player.Stamina = UserData.Player.StaminaMax + 5;
        game.Step(2);
        Assert.Equal(
            string.Format(MasterData.TextSystem[Id.SYSTEM_TEXT.COMMON_GREEN], UserData.Player.Stamina),
            HomeVisit.Text("StaminaNumLeft"));
        Assert.Equal("", HomeVisit.Text("StaminaTimeNum"));
        game.Keep("stamina-over");
    }
}
