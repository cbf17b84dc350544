/*
 * Runs the builder on small projects with one simple step and looks at the results, the reported
 * faults and the number of jobs that ran. Shouting makes one job per source text; TestProject
 * writes the sources, and its Build returns the faults as lines, empty when all went well. Most
 * tests build once to have results and a state, change something, and build again.
 */
using Content;

namespace ContentTests;

/// <summary>The builder does what is new and nothing else, and never leaves a half result.</summary>
public class BuilderTests
{
    /// <summary>Writes each source in capitals; a source that says "bad" is refused.</summary>
    sealed class Shouting : Step
    {
        public override IEnumerable<Job> Jobs(Workspace workspace) =>
            workspace.Files("content", "*.txt").Select(path => new Job(path, work =>
            {
                var text = work.Text(path);
                // Thrown before anything is written, so the earlier result can stay. The 3 is the
                // line that the fault reports.
                if (text == "bad")
                    throw new SourceError(path, 3, "word", "no");
                // Only the file name is kept, so sources of the same name in different folders
                // claim one result.
                work.Write("game/" + Path.GetFileName(path), text.ToUpperInvariant());
            }));
    }

    static TestProject TwoFiles() => new TestProject().Write("content/a.txt", "one").Write("content/b.txt", "two");

    [Fact]
    public void OnlyWhatChangedIsDoneAgain()
    {
        using var project = TwoFiles();
        Assert.Empty(project.Build(new Shouting()));
        Assert.Equal(2, project.Ran);
        Assert.Equal("TWO", File.ReadAllText(project.Result("game/b.txt")));

        project.Build(new Shouting());
        Assert.Equal(0, project.Ran);

        var untouched = File.GetLastWriteTimeUtc(project.Result("game/a.txt"));
        // The source changes but its capitals do not: the job runs, yet the equal result is not
        // written again and keeps its time.
        project.Write("content/a.txt", "ONE").Build(new Shouting());
        Assert.Equal(1, project.Ran);
        Assert.Equal(untouched, File.GetLastWriteTimeUtc(project.Result("game/a.txt")));
    }

    [Fact]
    public void AChangedOrLostResultIsMadeAgain()
    {
        using var project = TwoFiles();
        project.Build(new Shouting());
        // The sources stay as they were, so the builder has to look at the results themselves to
        // notice this.
        File.WriteAllText(project.Result("game/a.txt"), "spoilt");
        File.Delete(project.Result("game/b.txt"));
        project.Build(new Shouting());
        Assert.Equal(("ONE", "TWO"), (File.ReadAllText(project.Result("game/a.txt")), File.ReadAllText(project.Result("game/b.txt"))));
    }

    [Fact]
    public void WhatLostItsSourceGoes()
    {
        using var project = TwoFiles();
        project.Build(new Shouting());
        File.Delete(Path.Combine(project.Root, "content/b.txt"));
        project.Build(new Shouting());
        // Lists all entries of the folder, so a leftover temporary file would fail here as well.
        Assert.Equal([project.Result("game/a.txt")], Directory.GetFileSystemEntries(project.Result("game")));
        File.Delete(Path.Combine(project.Root, "content/a.txt"));
        project.Build(new Shouting());
        // The folder goes with its last result.
        Assert.False(Directory.Exists(project.Result("game")));
    }

    [Fact]
    public void AFaultNamesItsPlaceKeepsTheLastResultAndStaysUntilMended()
    {
        using var project = TwoFiles();
        project.Build(new Shouting());
        project.Write("content/a.txt", "bad");
        // The second round changes nothing and must still report the fault, so a failed job may
        // not count as done.
        for (var i = 0; i < 2; i++)
            Assert.Equal(["content/a.txt(3) word: no"], project.Build(new Shouting()));
        Assert.Equal("ONE", File.ReadAllText(project.Result("game/a.txt")));
        Assert.Empty(project.Write("content/a.txt", "one").Build(new Shouting()));
    }

    [Fact]
    public void TwoSourcesOfOneResultAreRefused()
    {
        using var project = TwoFiles().Write("content/more/a.txt", "three");
        Assert.Contains("game/a.txt is also made by", project.Build(new Shouting()).Single());
    }

    [Fact]
    public void ATextThatIsNoUtf8NamesItsLine()
    {
        using var project = new TestProject().Write("content/a.txt", [(byte)'a', (byte)'\n', 0xFF]);
        Assert.StartsWith("content/a.txt(2) encoding", project.Build(new Shouting()).Single());
    }

    [Fact]
    public void ADamagedStateOnlyCostsTime()
    {
        using var project = TwoFiles();
        project.Build(new Shouting());
        // A state that breaks off in the middle of a line is no fault: the build succeeds and runs
        // both jobs again.
        File.WriteAllText(project.Result("state.txt"), "job\tx\nin");
        Assert.Empty(project.Build(new Shouting()));
        Assert.Equal(2, project.Ran);
    }
}
