/*
 * Compiles the game's sources with Roslyn and reports each type that a ground folder uses from a
 * folder above it, unless the README allows that name. The README table gives both the order of
 * the folders and the allowed names. LevelOf turns a file into its place in that order, and
 * NewCallsUpwards compares the level of the user with that of the declaration.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Game.Tests;

/// <summary>The ground of the game knows little of what stands on it, as the page in src/Game says.</summary>
public class LayerTests
{
    /// <summary>
    /// Must stay above ground: static fields are initialised in the order of the text, and ground
    /// is cut out of this page.
    /// </summary>
    static readonly string page = File.ReadAllText(Path.Combine(Sources(), "README.md"));

    /// <summary>Each ground folder with the names that it calls above itself, from the lowest folder up.</summary>
    static readonly (string Folder, HashSet<string> Known)[] ground =
    [
        .. Regex.Matches(page[page.IndexOf("| ground |", StringComparison.Ordinal)..], @"^\| `(\w+)/` \| (.*) \|$",
                RegexOptions.Multiline)
            .Select(static row => (row.Groups[1].Value, row.Groups[2].Value.Trim('`').Split("`, `").ToHashSet())),
    ];

    [Fact]
    public void LowerFoldersCallUpwardsOnlyThroughTheNamesOnThePage()
    {
        var trees = Directory.EnumerateFiles(Sources(), "*.cs", SearchOption.AllDirectories)
            .Concat(Directory.EnumerateFiles(Path.Combine(Sources(), "../../artifacts/content/code")))
            .Select(static file => CSharpSyntaxTree.ParseText(File.ReadAllText(file), path: file))
            .ToArray();
        // Game.dll is left out so that its types come from the trees. Types from a library have no
        // syntax references and would be passed over.
        var libraries = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(static file => Path.GetFileName(file) is not ("Game.dll" or "Server.dll" or "Desktop.dll"))
            .Select(static file => MetadataReference.CreateFromFile(file));
        var game = CSharpCompilation.Create("Game", trees, libraries);

        // If the table's layout changed and no row matched, there would be no levels and nothing
        // to report.
        Assert.Equal(5, ground.Length);
        // The parallel search yields in any order, so sorting keeps the message stable.
        var calls = trees.AsParallel().SelectMany(tree => NewCallsUpwards(game, tree)).Distinct().Order().ToArray();
        Assert.True(calls.Length == 0, string.Join('\n', calls));
    }

    static IEnumerable<string> NewCallsUpwards(CSharpCompilation game, SyntaxTree tree)
    {
        var level = LevelOf(tree);
        // Files outside src/Game and those above the ground may use everything.
        if (level < 0 || level == ground.Length) yield break;
        var model = game.GetSemanticModel(tree);
        foreach (var name in tree.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>())
        {
            // A nested type counts as its outermost type, which is the name to put on the page.
            if (model.GetSymbolInfo(name).Symbol is not INamedTypeSymbol type) continue;
            while (type.ContainingType != null) type = type.ContainingType;
            // A class in several folders stands in the lowest. Disks list folders in any order.
            var declared = type.DeclaringSyntaxReferences.Select(static part => part.SyntaxTree).MinBy(LevelOf);
            // Null means a type from a library.
            if (declared != null
                && LevelOf(declared) > level
                && !ground[level].Known.Contains(type.ToDisplayString()))
                yield return $"{Short(tree)} calls {type.ToDisplayString()} in {Short(declared)}";
        }
    }

    /// <summary>
    /// The compiler fills in the path of this source file. The first ".." removes the file name,
    /// the other two lead from tests/Game.Tests to the root.
    /// </summary>
    static string Sources([CallerFilePath] string here = "") =>
        Path.GetFullPath(Path.Combine(here, "../../../src/Game"));

    static string Short(SyntaxTree tree) => Path.GetRelativePath(Sources(), tree.FilePath).Replace('\\', '/');

    /// <summary>
    /// Gives -1 outside src/Game, the row's index for a ground folder, and ground.Length for
    /// everything else, including files directly in src/Game.
    /// </summary>
    static int LevelOf(SyntaxTree tree)
    {
        var folder = Short(tree).Split('/')[0];
        if (folder == "..") return -1;
        var level = Array.FindIndex(ground, one => one.Folder == folder);
        return level < 0 ? ground.Length : level;
    }
}
