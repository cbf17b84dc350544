using Engine;
using TestHost;
using SubScene = Home.SubScene;

namespace Game.Tests.Play;

/// <summary>On the way from one screen to the next everything comes and goes as one, and nobody waits for it.</summary>
public sealed class PassageTests
{
    /// <summary>A part of the screen in pixels, from the lower left corner on.</summary>
    sealed record Part(string Name, int Left, int Bottom, int Right, int Top);

    /// <summary>
    /// By how much the colours of a part may change from one picture to the next: half as much as when it is cut off.
    /// </summary>
    const double LargestStep = 100;

    static readonly Part friend = new("the friend", 600, 250, 800, 600);
    static readonly Part balloon = new("the balloon", 950, 620, 1400, 760);
    static readonly Part goods = new("the goods", 560, 150, 1800, 800);
    static readonly Part board = new("the board", 900, 400, 1750, 860);
    static readonly Part leader = new("the leader", 450, 300, 700, 650);

    [Fact]
    public void NoPartOfAScreenIsCutOff()
    {
        using var game = GameHost.AtHome();
        game.Wait(1);
        Check(game, "ShopButton", SubScene.ShopItems, friend, balloon);
        Check(game, "OrganizationButton", SubScene.TeamsTop, goods);
        Check(game, "ReturnButton", SubScene.Home, board, leader);
    }

    /// <summary>The steps are those of the screens' own movements.</summary>
    [Fact]
    public void NoScreenWaitsForWhatFades()
    {
        (string Button, SubScene Screen, int Steps)[] road =
        [
            ("ShopButton", SubScene.ShopItems, 18),
            ("OrganizationButton", SubScene.TeamsTop, 11),
            ("ReturnButton", SubScene.Home, 20),
        ];
        using var game = GameHost.AtHome();
        // The second time everything is loaded.
        foreach (var (button, screen, _) in road) game.Tap(button).UntilOn(screen).Wait(1);
        foreach (var (button, screen, steps) in road)
        {
            var began = App.Frame;
            game.Tap(button).Until(() => HomeVisit.Scene.Current == screen);
            Assert.InRange(App.Frame - began, 1, steps);
            game.Wait(1);
        }
    }

    static void Check(GameHost game, string button, SubScene next, params Part[] parts)
    {
        game.Press(button);
        List<Picture> film = [game.TakePicture()];
        game.Release();
        while (film.Count < 20) film.Add(game.TakePicture());
        foreach (var part in parts)
        {
            var changes = film.Zip(film.Skip(1), (one, other) => Difference(one, other, part)).ToArray();
            Assert.True(
                changes.Max() < LargestStep,
                $"{part.Name} changes by {string.Join(' ', changes.Select(change => $"{change:f0}"))}");
        }
        game.UntilOn(next).Wait(1);
    }

    static double Difference(Picture one, Picture other, Part part)
    {
        const int Grid = 8;
        var sum = 0.0;
        for (var y = part.Bottom; y < part.Top; y += Grid)
            for (var x = part.Left; x < part.Right; x += Grid)
                for (var shift = 0; shift < 24; shift += 8)
                    sum += Math.Abs((one.At(x, y) >> shift & 255) - (other.At(x, y) >> shift & 255));
        return sum * Grid * Grid / ((part.Right - part.Left) * (part.Top - part.Bottom));
    }
}
