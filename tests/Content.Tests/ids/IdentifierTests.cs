/*
 * Runs the steps that write constants and checks the C# text that they leave in the code folder.
 * ReadConstants turns that text back into entries of namespace, type, name and number by means of
 * the three patterns at the end, and the first test looks up the fixed numbers among them. The
 * other tests use small sources to check single rules: how markers, layers, sprites and folder
 * pictures are numbered, and how the list of asset numbers is read, refused and extended.
 */
using System.Text.RegularExpressions;
using Content.Ids;
using Content.Layouts;

namespace ContentTests;

/// <summary>The generated constants: their numbers are fixed by code that counts on them, by the asset list and by stored files.</summary>
public partial class IdentifierTests
{
    [Fact]
    public void EveryFixedIdentifierHasItsNumber()
    {
        using var project = new TestProject().Copy("content");
        Assert.Empty(project.Build(new IdStep(), new LayoutStep(), new AeIdStep(), new AtlasIdStep()));
        var constants = ReadConstants(project.Result("code"));
        var wrong = new List<string>();
        var owner = "";
        foreach (var line in File.ReadLines(Path.Combine(TestProject.RealRoot, "tests/Content.Tests/ids/fixed.txt"))
            .Where(line => line.Length > 0 && line[0] != '#'))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // A line that starts with a space goes on with the owner of the line before; any other
            // line begins with a new one. "Id.X A=1" followed by " B=2" gives Id.X.A=1 and
            // Id.X.B=2.
            owner = line[0] == ' ' ? owner : words[0];
            wrong.AddRange(words.Where(word => word.Contains('='))
                .Select(word => $"{owner}.{word}")
                .Where(constant => !constants.Contains(constant)));
        }
        Assert.Empty(wrong);
    }

    /// <summary>"Id.ELEMENT.RED=1" and its like.</summary>
    static HashSet<string> ReadConstants(string folder)
    {
        var found = new HashSet<string>();
        foreach (var code in Directory.GetFiles(folder).Select(File.ReadAllText))
        {
            // Only the first namespace of a file is taken, and it holds for all types in that
            // file.
            var space = Space().Match(code).Groups[1].Value;
            foreach (Match type in Type().Matches(code))
                foreach (Match member in Member().Matches(type.Groups[2].Value))
                    found.Add($"{space}.{type.Groups[1].Value}.{member.Groups[1].Value}={member.Groups[2].Value}");
        }
        return found;
    }

    [Fact]
    public void MarkersStandBeforeLayersAndANameLikeItsClassGetsALine()
    {
        using var project = new TestProject().Write("content/palette.txt", "ink = #4a2b3a").Write("content/layout/styles.txt", "")
            .Write("content/layout/Home.txt",
                "ae Home # a screen\nmarker Out 0 3\nmarker In 4 7\n3 Home area 5x5\nText text 32c c=ink\n0 First area 1x1\n");
        Assert.Empty(project.Build(new LayoutStep(), new AeIdStep()));
        // Markers count from 0 by themselves, while layers carry their places: First was written
        // last but stands at 0, and Text follows Home at 4. The empty places 1 and 2 get no
        // constant. C# allows no member with the name of its class, hence Home_.
        Assert.Contains("""
            public static class Home
            {
                public const int Out = 0;
                public const int In = 1;
                public const int First = 0;
                public const int Home_ = 3;
                public const int Text = 4;
            }
            """, File.ReadAllText(project.Result("code/AeId.cs")));
    }

    [Fact]
    public void SpritesStandInTheOrderOfTheirUpperCasedNames()
    {
        using var project = new TestProject().Write("content/sprites.txt", "Battle Wave_bg\n  WaveN9 wavea\n");
        project.Build(new AtlasIdStep());
        var code = File.ReadAllText(project.Result("code/AtlasId.Battle.cs"));
        // Upper case decides at the fifth letter: A is 65, N is 78 and the underscore 95. In lower
        // case the underscore would come before both a and n, and Wave_bg would be first.
        Assert.Matches(@"(?s)wavea = 0.*WaveN9 = 1.*Wave_bg = 2", code);
    }

    [Fact]
    public void AFolderCountsItsPicturesAndALargerAtlasInItHasAClass()
    {
        // The atlases are put straight among the results, so AtlasIdStep can run without the steps
        // that pack them. One holds a single sprite and All holds two, which decides that only
        // TipsAll becomes a class. In the class of the folder both are numbered by name.
        using var project = new TestProject().Write("content/sprites.txt", "")
            .Write("artifacts/content/items/Atlas/Tips/One.bytes", Atlas("One"))
            .Write("artifacts/content/items/Atlas/Tips/All.bytes", Atlas("A", "B"));
        Assert.Empty(project.Build(new AtlasIdStep()));
        Assert.Matches(@"(?s)class Tips\n.*All = 0.*One = 1", File.ReadAllText(project.Result("code/AtlasId.Folders.cs")));
        Assert.Matches(@"(?s)class TipsAll\n.*A = 0.*B = 1", File.ReadAllText(project.Result("code/AtlasId.TipsAll.cs")));
        Assert.False(File.Exists(project.Result("code/AtlasId.TipsOne.cs")));

        static byte[] Atlas(params string[] sprites) =>
            new Formats.AtlasFile
            {
                Width = 1,
                Height = 1,
                Pixels = new byte[4],
                Sprites = [.. sprites.Select(name => new Formats.AtlasSprite(name, 1, 1, 0, 0, 1, 1, 0, 0, 1, 1))],
            }.Write();
    }

    [Theory]
    [InlineData("group Ae\n1 A\n1 B", "(3) number")]
    [InlineData("group Ae\n1 A/B\n2 A_B", "(3) name")]
    [InlineData("group Ae\n1 9lives", "(2) name")]
    [InlineData("group Ae\none A", "(2) asset")]
    [InlineData("group Tunes\n1 A", "(1) group")]
    [InlineData("1 A", "(1) asset")]
    [InlineData("group PkgSe\n0 A\n2 B", "(3) number")]
    public void AWrongNumberIsNamed(string ids, string expected)
    {
        using var project = new TestProject().Write(AssetNumbers.Path, ids).Copy("content/enums.txt", "content/table", "content/text");
        // Contains lets a broken list cause further faults beside the expected one. A/B and A_B
        // clash because both would become the same constant. PkgSe allows no gap in its numbers,
        // whereas Ae does, as the next test shows.
        Assert.Contains(project.Build(new IdStep()), error => error.StartsWith(AssetNumbers.Path + expected, StringComparison.Ordinal));
    }

    [Fact]
    public void ARetiredNumberHasNoConstantAndIsNotGivenAgain()
    {
        // Asks for the number that B would be given, and retires exactly that one, so that Give
        // has to step aside.
        var retired = Content.Packing.NewNumbers.NumberOf("B");
        using var project = new TestProject().Write(AssetNumbers.Path, $"group Ae\n0 A\n{retired} -\n")
            .Copy("content/enums.txt", "content/table", "content/text");
        Assert.Empty(project.Build(new IdStep()));
        Assert.Contains("    A = 0,\n}", File.ReadAllText(project.Result("code/Id.Assets.cs")));
        project.Write("artifacts/content/items/Ae/B.bytes", "x");
        // B has a result but no line in the list yet. Its own number is taken by the retired line,
        // so it gets the next one, and the lines already there stay unchanged.
        Content.Packing.NewNumbers.Give(new Content.Workspace(project.Root));
        Assert.Equal($"group Ae\n0 A\n{retired} -\n{retired + 1} B\n", File.ReadAllText(Path.Combine(project.Root, AssetNumbers.Path)));
    }

    [GeneratedRegex(@"namespace (\w+);")]
    private static partial Regex Space();

    /// <summary>
    /// The body runs to the first closing brace, so a type with braces inside would be cut short.
    /// The opening brace must come on the line right after the name, which leaves out types with a
    /// base.
    /// </summary>
    [GeneratedRegex(@"(?:enum|class) (\w+)\n\{([^}]*)\}")]
    private static partial Regex Type();

    /// <summary>
    /// Enum members end in a comma and constants in a semicolon. From "public const int In = 1;"
    /// only In and 1 are kept.
    /// </summary>
    [GeneratedRegex(@"(\w+) = (-?\d+)[,;]")]
    private static partial Regex Member();
}
