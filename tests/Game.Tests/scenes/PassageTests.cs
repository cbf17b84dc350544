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

    /// <summary>How alike two pictures are at least that differ only in brightness; 1 is the most.</summary>
    const double Alike = .998;

    static readonly Part banner = new("the banner", 170, 230, 470, 360);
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

    [Fact]
    public void TheBannerGoesWithoutAFlicker()
    {
        using var game = GameHost.AtHome();
        game.Wait(1).Press("CharactorButton");
        var home = game.TakePicture();
        game.Release();
        var gone = Enumerable.Range(0, 8).Select(_ => Difference(home, game.TakePicture(), banner)).ToArray();
        // What comes next may change a little in its place.
        Assert.True(
            gone.Zip(gone.Skip(1)).All(pair => pair.Second > pair.First - 20),
            string.Join(' ', gone.Select(share => $"{share:f0}")));
    }

    [Fact]
    public void NothingOfACeremonyShowsWhenTheBlackLifts()
    {
        using var game = GameHost.AtHome(with: account => account.Credit(20_000).AllMaterials(200).RaiseCharas(30));
        game.ToGrowth(UserData.FavoriteChara!.UID, "EvoButton").Tap("DecisionButton").Answer();
        var rankUp = DialogCharaRankupPerformance.Instance;
        game.Until(() => rankUp.Step > DialogCharaRankupPerformance.State.Load);
        while (rankUp.Step != DialogCharaRankupPerformance.State.End) game.TapAnywhere().Wait(.2f);
        Assert.Equal("1段", Shown.Text("CharaEvoBeforeNum"));
        CheckLifting(game);

        game.Tap("YesButton").UntilClosed().Tap("HomeButton").UntilOn(SubScene.Home).ToShrine();
        game.Tap("ContinuousVotiveButton").Answer().UntilPerformance().Wait(.5f).TapAnywhere();
        game.UntilResult().Tap("ResultChackButton");
        CheckLifting(game);
    }

    /// <summary>Waits for the cover. Behind it the next screen must stand, and nothing else.</summary>
    static void CheckLifting(GameHost game)
    {
        game.Until(() => Qv.Fade.Covers);
        List<Picture> film = [game.TakePicture()];
        while (Qv.Fade.Covers) film[0] = game.TakePicture();
        while (film.Count < 6) film.Add(game.TakePicture());
        var likeness = film.Select(picture => Likeness(picture, film[^1])).ToArray();
        Assert.True(likeness.Min() > Alike, string.Join(' ', likeness.Select(share => $"{share:f3}")));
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

    /// <summary>The cosine between the colours of their parts.</summary>
    static double Likeness(Picture one, Picture other)
    {
        var (a, b) = (Colours(one), Colours(other));
        return Product(a, b) / Math.Sqrt(Product(a, a) * Product(b, b));

        static double Product(double[] a, double[] b) => a.Zip(b, (x, y) => x * y).Sum();
    }

    /// <summary>The sums of each colour in squares of the picture.</summary>
    static double[] Colours(Picture picture)
    {
        const int Square = 120, Grid = 12;
        var across = picture.Width / Square;
        var sums = new double[across * (picture.Height / Square) * 3];
        for (var y = 0; y < picture.Height; y += Grid)
            for (var x = 0; x < picture.Width; x += Grid)
                for (var colour = 0; colour < 3; colour++)
                    sums[(y / Square * across + x / Square) * 3 + colour] += picture.At(x, y) >> colour * 8 & 255;
        return sums;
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
