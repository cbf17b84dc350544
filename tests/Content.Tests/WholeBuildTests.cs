using Content;

namespace ContentTests;

public class WholeBuildTests
{
    /// <summary>One build of everything from nothing, beside the one that the game uses.</summary>
    [Fact]
    public void EverythingIsBuiltQuicklyAndAlwaysTheSame()
    {
        var made = new Workspace(TestProject.RealRoot);
        Assert.Empty(new Builder(made).Run());

        using var project = new TestProject().Copy("content");
        var start = Environment.CpuUsage.TotalTime;
        Assert.Empty(Build());
        var whole = Environment.CpuUsage.TotalTime - start;
        foreach (var path in new[] { "code", "game", "server" }.SelectMany(folder => made.Files(folder)))
            Assert.True(
                File.ReadAllBytes(made.Full(path)).AsSpan().SequenceEqual(File.ReadAllBytes(project.Result(path))),
                $"{path} differs from build to build");

        // Processor time, which a busy machine doesn't stretch.
        start = Environment.CpuUsage.TotalTime;
        project.Edit("content/layout/home/Ticker.txt", "-90 398", "-90 397");
        Assert.Empty(Build());
        Assert.InRange(Environment.CpuUsage.TotalTime - start, TimeSpan.Zero, whole / 5);

        project.Edit("content/layout/home/Ticker.txt", "sprite TickerFrame", "sprite TickerFlame");
        var fault = Assert.Single(Build());
        Assert.Equal(("content/layout/home/Ticker.txt", "sprite"), (fault.Path, fault.Name));

        IReadOnlyList<SourceError> Build() => new Builder(new Workspace(project.Root)).Run();
    }
}
