using System.Numerics;
using Game.Tests.Play;
using Step = Field.TutorialState;

namespace Game.Tests.Fields;

/// <summary>The map under the player's fingers, and the areas that open on it.</summary>
public sealed class FieldMapTests
{
    static UIFieldMap Map => FieldVisit.Map;

    static Vector2 IconOf(int region) =>
        Map.ToScreen(new(MasterData.Region[region].map_x, MasterData.Region[region].map_y));

    static GameHost OnMap() =>
        GameHost.AtHome(with: account => account.OpenQuest(501).AllFlags())
            .ToField()
            .Tap("MapButton")
            .Wait(1);

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1024, 768)]
    public void NoPictureShowsAnythingBeyondTheMap(int width, int height)
    {
        using var game = OnMap();
        var place = Map.CameraPos;
        game.Platform.Resize(width / 4, height / 4);
        game.Step();
        var camera = Qv.Graphic.GetLayer(Qv.Layer.BACK).Camera;
        Assert.Equal(place, camera.Object.LocalPosition);

        // What lies beyond the map would show in this colour.
        var background = camera.Background;
        camera.Background = new(0, 1, 0, 1);
        foreach (var (notches, distance) in new[] { (30, 2666.5f), (-30, 8666.5f) })
        {
            game.Wheel(notches).Wheel(notches);
            Assert.Equal(distance, -Map.Zoom, .1f);
            foreach (var way in new Vector2[] { new(1, 1), new(-1, 1), new(-1, -1), new(1, -1) })
            {
                for (var i = 0; i < 9; i++) game.Press(way * -400).MoveTo(way * 400).Release().Wait(.6f);
                var corner = Map.ToScreen(-way * MapCamera.MAP_SIZE / 2);
                Assert.True(Vector2.Distance(-way * new Vector2(960, 540), corner) < 1,
                    $"the map's corner is at {corner}");
                var picture = game.TakePicture();
                Assert.Equal(0, picture.Count(0, 0, picture.Width, picture.Height, colour => colour == 0x00FF00));
            }
        }
        camera.Background = background;
    }

    [Fact]
    public void AnIconAnswersWhereItIsDrawn()
    {
        using var game = OnMap();
        // At first no region lies under the buttons in the corners.
        Assert.All(MasterData.Region.Keys, region => Assert.InRange(IconOf(region).Y, -400, game.Layer("MapButton").Y - 100));
        game.Wheel(30)
            .Wheel(30)
            .Keep("field-map-near")
            .Wheel(-30)
            .Wheel(-30)
            .Press(new Vector2(500, 300))
            .MoveBy(-900, -300)
            .Wait(.2f)
            .Release()
            .Wait(.2f)
            .Keep("field-map-far");
        game.Tap(IconOf(3) + new Vector2(0, -200)).Wait(.5f);
        Assert.Equal(UIFieldMap.State.Map, Map.Step);

        game.Tap(IconOf(8)).UntilAt(Step.Quest).Wait(.5f);
        Assert.Equal(MasterData.Region[8].name, Shown.Text("RegionNameText"));
        Assert.True(Vector2.Distance(MapCamera.RIGHT_POS, IconOf(8)) < 1);

        // With the list open the map still pans, but doesn't zoom; an icon changes the list.
        game.Wheel(-5, new(-600, 0));
        Assert.Equal(2666.5f, -Map.Zoom, .1f);
        game.Press(new Vector2(-900, 300))
            .MoveBy(660, -400, 20)
            .Wait(.2f)
            .Release()
            .Wait(.2f)
            .Tap(IconOf(4))
            .UntilAt(Step.Quest);
        Assert.Equal([402, 401], FieldVisit.Rows<QuestElement>().Select(row => row.QuestId));

        // Half behind the list an icon is not drawn, and its other half must not answer.
        game.Press(new Vector2(-900, -400)).MoveBy(1244, 650, 20).Wait(.2f).Release().Wait(.2f).Keep("field-gap");
        Assert.InRange(IconOf(3).X, -180, -140);
        game.Tap(IconOf(3) with { X = -230 }).Wait(1);
        Assert.Equal([402, 401], FieldVisit.Rows<QuestElement>().Select(row => row.QuestId));
    }

    [Fact]
    public void OnlyAFingerOnTheMapMovesIt()
    {
        using var game = GameHost.AtHome(with: account => account.OpenQuest(501).AllFlags()).ToField().Wait(1);
        var place = Map.CameraPos;
        game.Press(new Vector2(300, 0)).MoveTo(new Vector2(-800, 100), 20).Release().Wait(.5f);
        Assert.Equal(place, Map.CameraPos);

        // A fling runs on, and a touch stops it.
        game.Press(new Vector2(-300, 0)).MoveBy(-360, 0).Release();
        var lifted = Map.CameraPos.X;
        game.Step(3);
        Assert.True(Map.CameraPos.X > lifted + 50);
        game.Press(new Vector2(-900, -400));
        place = Map.CameraPos;
        game.Wait(.5f).MoveBy(0, 80).Wait(.2f).Release().Wait(.2f);
        Assert.Equal(place.X, Map.CameraPos.X);

        // A drag ends a glide.
        Map.SetFocus(5);
        game.Press(new Vector2(-800, 0)).MoveBy(200, 0, 3).Step(2);
        place = Map.CameraPos;
        game.Wait(1).Release();
        Assert.Equal(place, Map.CameraPos);

        // So does a pinch.
        game.Wait(1).Tap("MapButton").Wait(1);
        Map.SetFocus(1);
        game.Wheel(-3).Wait(1);
        Assert.True(-Map.Zoom > 2700, "the glide would have ended at the usual distance");

        // The list comes back over the view that the player has chosen.
        place = Map.CameraPos;
        game.Tap("MapButton").UntilAt(Step.Region).Wait(1);
        Assert.Equal(place, Map.CameraPos);
    }

    /// <summary>The wheel spins freely, away from the player: the map is as near as it can be.</summary>
    [Fact]
    public void AClickWhileTheWheelStillTurnsOpensTheRegionUnderIt()
    {
        using var game = OnMap();
        var (x, y) = (IconOf(1).X, IconOf(1).Y);
        Qv.Graphic.ChangePositionVirtualToOrginal(ref x, ref y);
        game.Platform.Point(x, y);
        for (var step = 0; step < 12; step++)
        {
            game.Platform.TurnWheel(1);
            if (step == 4) game.Platform.Touch(0, Engine.TouchPhase.Began, x, y);
            if (step == 7) game.Platform.Touch(0, Engine.TouchPhase.Ended, x, y);
            game.Step();
        }
        game.UntilAt(Step.Quest);
        Assert.Equal(MasterData.Region[1].name, Shown.Text("RegionNameText"));
    }

    [Fact]
    public void TheFingerThatStaysLongerInAPinchNeitherDragsNorTaps()
    {
        using var game = OnMap();
        var place = Map.CameraPos;
        foreach (var (start, way) in new[] { (IconOf(1), 0), (new Vector2(500, 300), -300) })
        {
            game.Press(start).TouchBeside().MoveBy(way, 0).Release().Wait(.5f);
            Assert.Equal((UIFieldMap.State.Map, place), (Map.Step, Map.CameraPos));
        }
    }

    [Fact]
    public void NewAreasAreCelebratedInTurnAndOnlyOnce()
    {
        using var game = GameHost.AtHome(with: account => account.OpenQuest(201));
        game.Tap("FieldButton")
            .Until(() => Map?.Step == UIFieldMap.State.OpenWait)
            .Wait(1.2f)
            .Keep("field-celebration");
        Assert.Equal("せせらぎの森 ふつう", Shown.Text("AreaName"));
        // The first ends by itself, the second by a tap that does nothing else.
        game.Until(() => Shown.Text("AreaName") == "宵の酒まつり ふつう", 150).Wait(.5f).Tap(new Vector2(375, 200));
        game.Until(() => Map.Step == UIFieldMap.State.List, 20).UntilAt(Step.Region).CheckHoldings();
        Assert.Equal([1, 5], UserData.Flag.FlagIdList);

        // Stamps and tabs follow the server's states.
        game.Wait(1);
        Assert.Equal([2, 1], FieldVisit.Rows<RegionElement>().Select(row => row.RegionId));
        Assert.Equal((1, 0), (Shown.All("CompIconNomal").Length, Shown.All("CompIconHard").Length));
        game.TapEntry(1, "FrameBase").UntilAt(Step.Quest).Wait(1);
        Assert.Equal((2, 1), (Shown.All("ClearStamp").Length, Shown.All("HardTabBlack").Length));
        Assert.Null(Shown.Find("HardTab"));
        game.Tap("ReturnButton")
            .UntilAt(Step.Region)
            .Tap("ChicketTab")
            .UntilAt(Step.Region)
            .Wait(.5f)
            .Keep("field-empty");
        Assert.NotNull(Shown.Text("NoListText"));

        game.LogInAgain().ToField().Wait(1);
        Assert.Null(Shown.Text("AreaName"));
    }

    [Fact]
    public void ARememberedDifficultyOutlivesARegionWithoutIt()
    {
        using var game = GameHost.AtHome(with: account => account.OpenQuest(111).AllFlags()).ToField();
        game.TapEntry(2, "FrameBase")
            .UntilAt(Step.Quest)
            .Tap("HardTab")
            .UntilAt(Step.Quest)
            .Wait(1)
            .Keep("field-quests-hard");
        foreach (var (row, quests) in new (int, int[])[] { (1, [202, 201]), (2, [111]) })
        {
            game.Tap("ReturnButton").UntilAt(Step.Region).TapEntry(row, "FrameBase").UntilAt(Step.Quest);
            Assert.Equal(quests, FieldVisit.Rows<QuestElement>().Select(quest => quest.QuestId));
        }
    }

    [Fact]
    public void ARegionsStoryPlaysOnceAndPays()
    {
        using var game = GameHost.AtHome(with: account => account.KeepStories()).ToField();
        var currency = UserData.Player.Currency;
        game.TapEntry(0, "FrameBase").Until(() => Script.Player.Active);
        for (var taps = 0; Script.Player.Active && taps < 500; taps++) game.Tap(new Vector2(0, 60)).Wait(.2f);
        game.UntilAt(Step.Quest)
            .Tap("ReturnButton")
            .UntilAt(Step.Region)
            .TapEntry(0, "FrameBase")
            .UntilAt(Step.Quest)
            .Wait(1);
        Assert.Equal(
            (false, currency + MasterData.Adventure[1].quantity), (Script.Player.Active, UserData.Player.Currency));
        game.CheckHoldings();
    }

    [Fact]
    public void TheListScrollsAgainAfterADamagedStory()
    {
        using var game = GameHost.AtHome(with: account => account.KeepStories())
            .ExpectError("script")
            .ExpectError("999999")
            .ToField();
        MasterData.Adventure[1].file = 999_999;
        game.TapEntry(0, "FrameBase").Answer().UntilAt(Step.Quest).Wait(1);
        var area = SceneLists.View<QvUtil.AeScrollView>("QuestList").Object.Get<Engine.ScrollArea>();
        Assert.True(area is { Enabled: true, Interactable: true });
        game.CheckHoldings().TapEntry(0, "FrameBase").UntilAt(Step.Sortie);
    }

    [Fact]
    public void TheQuestsAreFetchedAgainInANewHour()
    {
        using var game = GameHost.AtHome(with: account => account.AllFlags());
        game.Beside(account => account.OpenQuest(201)).ToField();
        Assert.Single(FieldVisit.Rows<RegionElement>());
        game.Tap("HomeButton").UntilOn(Home.SubScene.Home).Sleep(TimeSpan.FromHours(1)).ToField();
        Assert.Equal(2, FieldVisit.Rows<RegionElement>().Length);
    }

    [Fact]
    public void ARestingMapAllocatesNothing()
    {
        using var game = GameHost.AtHome(with: account => account.OpenQuest(501).AllFlags()).ToField();
        RestTests.Rest(game);
        RestTests.Rest(game.ToSortie(202));
        RestTests.Rest(game.Tap("ReturnButton").UntilAt(Step.Quest));
        RestTests.Rest(game.Tap("MapButton"));
    }
}
