/*
 * Builds the whole content and checks the results: equal bytes from two folders, a quick second
 * build, a named fault and tightly packed atlases. Both tests first bring the output of the real
 * project up to date, because they read it afterwards. Edits go only to a temporary copy of the
 * content.
 */
using Content;
using Formats;

namespace ContentTests;

public class WholeBuildTests
{
    const int LargestTexture = 4096;

    /// <summary>One build of everything from nothing, beside the one that the game uses.</summary>
    [Fact]
    public void EverythingIsBuiltQuicklyAndAlwaysTheSame()
    {
        var made = new Workspace(TestProject.RealRoot);
        Assert.Empty(new Builder(made).Run());

        using var project = new TestProject().Copy("content");
        // TotalTime adds up the work of all threads of this process, so spreading a build over
        // more threads doesn't make it look cheaper.
        var start = Environment.CpuUsage.TotalTime;
        Assert.Empty(Build());
        var whole = Environment.CpuUsage.TotalTime - start;
        // The paths are relative to the output folder, so the same path finds a file in the real
        // project and its partner in the copy.
        foreach (var path in new[] { "code", "game", "server" }.SelectMany(folder => made.Files(folder)))
            Assert.True(
                File.ReadAllBytes(made.Full(path)).AsSpan().SequenceEqual(File.ReadAllBytes(project.Result(path))),
                $"{path} differs from build to build");

        // Processor time, which a busy machine doesn't stretch.
        start = Environment.CpuUsage.TotalTime;
        // Moving one layer by a single unit makes the layout out of date. The build after it may
        // take a fifth of the first: 2 seconds if that took 10.
        project.Edit("content/layout/home/Ticker.txt", "-90 398", "-90 397");
        Assert.Empty(Build());
        Assert.InRange(Environment.CpuUsage.TotalTime - start, TimeSpan.Zero, whole / 5);

        project.Edit("content/layout/home/Ticker.txt", "sprite TickerFrame", "sprite TickerFlame");
        var fault = Assert.Single(Build());
        Assert.Equal(("content/layout/home/Ticker.txt", "sprite"), (fault.Path, fault.Name));

        // Builder and Workspace are new for each call, so neither object carries anything from one
        // build to the next.
        IReadOnlyList<SourceError> Build() => new Builder(new Workspace(project.Root)).Run();
    }
    /// <summary>
    /// Whatever is drawn next: graphics cards take the textures, and no sprite shows a piece of another.
    /// </summary>
    [Fact]
    public void EveryAtlasIsPackedTightlyAndWithoutOverlaps()
    {
        var made = new Workspace(TestProject.RealRoot);
        Assert.Empty(new Builder(made).Run());
        long used = 0, all = 0;
        foreach (var path in made.Files("items/Atlas"))
        {
            var atlas = AtlasFile.Read(File.ReadAllBytes(made.Full(path)));
            Assert.True(
                Math.Max(atlas.Width, atlas.Height) <= LargestTexture, $"{path} is {atlas.Width} x {atlas.Height}");
            // U and V are fractions of the atlas, so times width and height they give the edges in
            // pixels.
            var places = Array.ConvertAll(atlas.Sprites, sprite => (
                Name: sprite.Name, Left: sprite.U0 * atlas.Width, Bottom: sprite.V0 * atlas.Height,
                Right: sprite.U1 * atlas.Width, Top: sprite.V1 * atlas.Height));
            // Only later sprites are compared with this one, so each pair is looked at once. Two
            // touch if they are nearer than 1.5 pixels on both axes: a gap of 1 fails and a gap of
            // 2 passes, which leaves half a pixel for the rounding of the fractions.
            foreach (var (index, one) in places.Index())
            {
                used += (long)((one.Right - one.Left) * (one.Top - one.Bottom));
                // A clear pixel on either side keeps filtered colours apart.
                foreach (var other in places.AsSpan(index + 1))
                    Assert.False(
                        one.Left < other.Right + 1.5f && other.Left < one.Right + 1.5f
                        && one.Bottom < other.Top + 1.5f && other.Bottom < one.Top + 1.5f,
                        $"{path}: {one.Name} touches {other.Name}");
            }
            all += atlas.Width * atlas.Height;
        }
        // The share is taken over all atlases together, so a sparse one can be made up for by
        // dense ones.
        Assert.InRange(used / (double)all, .7, 1);
    }
}
