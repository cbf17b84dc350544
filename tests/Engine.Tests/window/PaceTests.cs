namespace Engine.Tests;

/// <summary>Steps beside a screen whose refreshes come at their own moments.</summary>
public sealed class PaceTests
{
    const double Second = 1e9;
    const int Steps = 30, Settling = 300;

    readonly Pace pace = new();
    readonly Random lots = new(1);

    /// <summary>For how many refreshes each picture is seen when the screen shows the newest at each of them.</summary>
    List<long> SeenOnADesktop(double rate)
    {
        var refresh = Second / rate;
        pace.Follow(rate, Steps, toldWhen: true);
        double? waited = null;
        return Differences(AtTheWrongMoment(refresh), begin =>
        {
            pace.Begin(begin, waited);
            var handedOver = begin + Work();
            var taken = Math.Ceiling(handedOver / refresh);
            waited = taken * refresh - handedOver;
            return (long)taken;
        });
    }

    /// <summary>The same for a driver that keeps each picture for its refreshes, and how late the latest was.</summary>
    (List<long> Seen, double Late) SeenByADriver(double rate)
    {
        var refresh = Second / rate;
        pace.Follow(rate, Steps, toldWhen: false);
        var (last, late) = (0L, 0.0);
        var seen = Differences(AtTheWrongMoment(refresh), begin =>
        {
            pace.Begin(begin, null);
            var handedOver = begin + Work();
            last = Math.Max(last + Math.Max(1, pace.Refreshes), (long)Math.Ceiling(handedOver / refresh));
            late = Math.Max(late, last * refresh - handedOver);
            return last;
        });
        return (seen, late / refresh);
    }

    List<long> Differences(double start, Func<double, long> step)
    {
        var shown = new List<long>();
        for (var i = 0; i < Steps * 120; i++) shown.Add(step(Math.Max(pace.Due, start)));
        return shown.Zip(shown.Skip(1), (one, next) => next - one).Skip(Settling).ToList();
    }

    /// <summary>
    /// Quick steps come just before a refresh, and slow ones just behind it. The first step shortens the next wait.
    /// </summary>
    static double AtTheWrongMoment(double refresh) => 100 * refresh - 3.5 * Second / 1000 + Second / Steps / 4;

    /// <summary>Most steps take 2 to 5 ms.</summary>
    double Work() => (2 + 3 * lots.NextDouble()) * Second / 1000;

    [Theory]
    [InlineData(60, 2)]
    [InlineData(59.94, 2)]
    [InlineData(119.88, 4)]
    [InlineData(30, 1)]
    public void EachPictureStaysForAsManyRefreshes(double rate, int refreshes)
    {
        Assert.All(SeenOnADesktop(rate), seen => Assert.Equal(refreshes, seen));

        var (byDriver, late) = SeenByADriver(rate);
        // One that stays a refresh longer, now and then, keeps the driver from queueing them up.
        Assert.InRange(byDriver.Count(seen => seen != refreshes), 0, 120 * rate / 30 / 10);
        Assert.InRange(late, 0, 2);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(75)]
    [InlineData(144)]
    public void OnOtherScreensTheStepsKeepTheirOwnTime(double rate)
    {
        pace.Follow(rate, Steps, toldWhen: true);
        pace.Begin(Second, null);
        var first = pace.Due;
        for (var i = 0; i < Steps; i++) pace.Begin(pace.Due, Work());
        Assert.Equal(first + Second, pace.Due, 1);
    }
}
