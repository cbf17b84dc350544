using System.Diagnostics;
using Content;

namespace ContentTests;

public class WholeBuildTests
{
    /// <summary>The other test programs run at the same time and take their share of the machine.</summary>
    const int Busy = 4;

    /// <summary>One build of everything from nothing, beside the one that the game uses.</summary>
    [Fact]
    public void EverythingIsBuiltQuicklyAndAlwaysTheSame()
    {
        var made = new Workspace(TestProject.RealRoot);
        Assert.Empty(new Builder(made).Run());

        using var project = new TestProject().Copy("content");
        var clock = Stopwatch.StartNew();
        Assert.Empty(Build());
        Assert.InRange(clock.Elapsed.TotalSeconds, 0, 60 * Busy);
        foreach (var path in new[] { "code", "game", "server" }.SelectMany(folder => made.Files(folder)))
            Assert.True(File.ReadAllBytes(made.Full(path)).AsSpan().SequenceEqual(File.ReadAllBytes(project.Result(path))), $"{path} differs from build to build");

        clock.Restart();
        project.Edit("content/layout/home/Ticker.txt", "-90 398", "-90 397");
        Assert.Empty(Build());
        Assert.InRange(clock.Elapsed.TotalSeconds, 0, 3 * Busy);

        project.Edit("content/layout/home/Ticker.txt", "sprite TickerFrame", "sprite TickerFlame");
        var fault = Assert.Single(Build());
        Assert.Equal(("content/layout/home/Ticker.txt", "sprite"), (fault.Path, fault.Name));

        IReadOnlyList<SourceError> Build() => new Builder(new Workspace(project.Root)).Run();
    }
}
