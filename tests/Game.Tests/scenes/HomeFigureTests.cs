using Engine;
using TestHost;
using SubScene = Home.SubScene;

namespace Game.Tests.Play;

/// <summary>The character and the rooms behind the screens of home.</summary>
public sealed class HomeFigureTests
{
    static UIHomeCharacter Character => EngineHost.Components.OfType<UIHomeCharacter>().Single(one => !one.Destroyed);

    static Figure[] Figures =>
        [.. EngineHost.Components.OfType<Figure>().Where(one => !one.Destroyed && one.Enabled && one.Object.Visible)];

    /// <summary>The list of characters shows a figure of its own, on another layer.</summary>
    static bool StandsAtHome(Figure figure) => figure.Object.Layer == (int)Qv.Layer.BACK_SPINE;

    [Fact]
    public void TwoFingersZoomWithinLimitsAndTheFeetStayOnTheYard()
    {
        var device = GameHost.NewDevice();
        using (var game = GameHost.AtHome(device))
        {
            foreach (var (from, to, zoom, name) in new[] { (900, 100, .3f, "far"), (100, 900, .5f, "near"), (900, 600, .4f, "middle") })
            {
                Pinch(game, from, to);
                Assert.Equal(zoom, UIHomeCharacter.PinchScale, .02f);
                Assert.InRange(Figures.Single().Object.Position.Y, -390, -335);
                game.Keep("zoom-" + name);
            }
            game.Tap("CharactorButton").UntilOn(SubScene.CharaList);
            Assert.DoesNotContain(Figures, StandsAtHome);
        }
        using (var game = GameHost.AtHome(device))
        {
            Assert.Equal(.4f, UIHomeCharacter.PinchScale, .02f);
            Pinch(game, 100, 900);
        }
    }

    [Fact]
    public void AnotherLeaderTakesTheOldOnesPlace()
    {
        using var game = GameHost.AtHome();
        var before = Figures.Single();
        var character = Character;
        var place = before.Object.Position;
        var size = before.Object.LocalScale;
        var other = UserData.Chara.Values.First(chara => chara != UserData.FavoriteChara);
        character.LoadChara(other.UID, false);
        game.Step(2);
        Assert.True(character.IsChangeLeader);
        Assert.InRange(before.Color.A, .1f, .9f);
        game.Until(() => !character.IsChangeLeader);
        var after = Figures.Single(StandsAtHome);
        Assert.Equal((true, place, size, 1f), (before.Destroyed, after.Object.Position, after.Object.LocalScale, after.Color.A));
        game.Keep("leader-changed");

        // While another screen covers home, the change is not seen, and nobody stands in the list.
        game.Tap("CharactorButton").UntilOn(SubScene.CharaList);
        character.LoadChara(UserData.FavoriteChara!.UID, true);
        game.Until(() => !character.IsChangeLeader);
        Assert.DoesNotContain(Figures, StandsAtHome);
        game.Tap("HomeButton").UntilOn(SubScene.Home);
        Assert.Equal(place, Figures.Single().Object.Position);
    }

    [Fact]
    public void RoomsFollowHoweverQuicklyTheTabsChange()
    {
        using var game = GameHost.AtHome();
        var room = EngineHost.Components.OfType<UIHomeBg>().Single(one => !one.Destroyed);
        foreach (var screen in new[]
        {
            SubScene.CharaList, SubScene.FoodsList, SubScene.Home, SubScene.ArmsList, SubScene.FoodsList, SubScene.FoodsSell,
        })
        {
            room.Change(screen);
            game.Step(2);
        }
        game.Until(() => !room.IsChanging).Wait(.5f);
        // The kitchen stays for a screen without a room of its own.
        game.Keep("room-kitchen");
        var kitchen = game.TakePicture().At(1300, 300);
        room.Change(SubScene.Home);
        game.Wait(1).Keep("room-home");
        Assert.NotEqual(kitchen, game.TakePicture().At(1300, 300));
    }

    /// <summary>Two fingers above each other, from one distance to another.</summary>
    static void Pinch(GameHost game, float from, float to)
    {
        const int Steps = 12;
        for (var i = 0; i <= Steps; i++)
        {
            var half = (from + (to - from) * i / Steps) / 2;
            for (var finger = 0; finger < 2; finger++)
                game.Platform.Touch(finger, i == 0 ? TouchPhase.Began : TouchPhase.Moved, 1200, 540 + (finger == 0 ? half : -half));
            game.Step();
        }
        for (var finger = 0; finger < 2; finger++) game.Platform.Touch(finger, TouchPhase.Ended, 1200, 540);
        game.Step(3);
    }
}
