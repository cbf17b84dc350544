/*
 * Checks that two branches which each add layouts and atlases merge in git, still build, and keep
 * the asset numbers they were given. The constructor sets up a repository in a TestProject, with a
 * number list of headings and two promised layouts, and commits it as main. AddScreens branches
 * from main, writes sources, builds, numbers, builds again and commits, which leaves its new
 * branch checked out. Git, Build and Numbers work on whatever is checked out, so the order of
 * calls decides what they see.
 */
using System.Diagnostics;
using Content;
using Content.Ids;
using Content.Layouts;
using Content.Packing;
using Content.Pictures;

namespace ContentTests;

/// <summary>Two people add screens at the same time, in a real repository.</summary>
public sealed class BranchTests : IDisposable
{
    const string Sheet = """<svg xmlns="http://www.w3.org/2000/svg"><symbol id="Dot" viewBox="0 0 4 4"/></svg>""";

    /// <summary>
    /// The copied .gitattributes makes git treat files here by the same rules as in the real
    /// repository. Ignoring artifacts keeps them out of the commits, so a checkout leaves them
    /// lying.
    /// </summary>
    readonly TestProject project = new TestProject()
        .Copy(".gitattributes", "content/font", "content/palette.txt", "content/layout/styles.txt")
        .Write(".gitignore", "artifacts\n");

    public BranchTests()
    {
        // The real list's headings, with two layouts that are still to be made.
        var real = File.ReadAllLines(Path.Combine(TestProject.RealRoot, AssetNumbers.Path));
        // Lines that begin with a digit are numbered assets and are dropped. The length is tested
        // first because an empty line has no first character.
        var headings = string.Join('\n', real.Where(line => line.Length == 0 || !char.IsAsciiDigit(line[0])));
        project.Write(AssetNumbers.Path, headings.Replace("group Ae\n", "group Ae\n0 Bar later\n1 Inn later\n") + "\n");
        Git("init", "-b", "main");
        Commit();
    }

    public void Dispose() => project.Dispose();

    [Fact]
    public void TheirBranchesMergeAndBuildAndEveryNumberStays()
    {
        var one = AddScreens("one", "Bar", "Cellar");
        var other = AddScreens("other", "Inn", "Attic");
        Git("merge", "--no-edit", "one");
        Assert.Empty(Build());
        // The branch other never saw the numbers of one, so the merged list must be exactly the
        // union; a renumbered or lost asset would show here.
        Assert.Equal(one.Union(other).Order(), Numbers().Order());
    }

    [Fact]
    public void TheFirstBuildAfterAChangeOfBranchPasses()
    {
        AddScreens("one", "Cellar");
        Git("checkout", "main");
        Assert.Empty(Build());
        Assert.False(File.Exists(project.Result("items/Ae/Cellar.bytes")));
    }

    /// <summary>
    /// Commits layouts with their atlases on a new branch, and returns the numbers of what is made there.
    /// </summary>
    string[] AddScreens(string branch, params string[] names)
    {
        Git("checkout", "-b", branch, "main");
        project.Write($"content/ui/{branch}/{branch}.svg", Sheet);
        project.Write(
            $"content/atlas/{branch}.txt", string.Concat(names.Select(name => $"atlas {name} {branch}: Dot\n")));
        foreach (var name in names)
            project.Write($"content/layout/{branch}/{name}.txt", $"ae {name} atlas {name}\nBack sprite Dot\n");
        // The result is dropped because new names such as Cellar have no number yet. Give needs
        // this build to have run, and only the build after it must be free of errors.
        Build();
        NewNumbers.Give(new Workspace(project.Root));
        Assert.Empty(Build());
        Commit();
        return Numbers();
    }

    string[] Build() => project.Build(new AtlasStep(), new LayoutStep(), new PackStep(), new ListStep());

    string[] Numbers() =>
    [
        .. AssetNumbers.Read(new Work(new Workspace(project.Root))).Values
            .SelectMany(group => group)
            .Where(asset => !asset.Later)
            .Select(asset => $"{asset.Group} {asset.Number} {asset.Name}"),
    ];

    void Commit()
    {
        Git("add", "-A");
        Git("commit", "-m", "Screens");
    }

    void Git(params string[] words)
    {
        // Git takes these options only before its subcommand. They make commits independent of the
        // identity and signing set up on the machine.
        string[] settings =
        [
            "-C", project.Root, "-c", "user.name=Test", "-c", "user.email=test@localhost", "-c", "commit.gpgsign=false",
        ];
        var start = new ProcessStartInfo("git", [.. settings, .. words])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        using var git = Process.Start(start)!;
        var said = git.StandardOutput.ReadToEnd() + git.StandardError.ReadToEnd();
        git.WaitForExit();
        Assert.True(git.ExitCode == 0, said);
    }
}
