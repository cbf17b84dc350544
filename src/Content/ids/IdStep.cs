using Content.Tables;

namespace Content.Ids;

/// <summary>Writes the enumerations of the namespace Id: assets, kinds, texts and constants.</summary>
public sealed class IdStep : Step
{
    const string Kinds = "content/enums.txt";

    /// <summary>Enumerations whose members are the rows of a table: their names stand in its column "key".</summary>
    static readonly (string Name, string Table)[] rowNames =
    [
        ("CONSTANTS", "content/table/Constants.tsv"),
        ("CONSTANTS_FLOAT", "content/table/ConstantsFloat.tsv"),
        ("SYSTEM_TEXT", "content/table/TextSystem.tsv"),
        ("USER_TEXT", "content/text/UserText.tsv"),
        ("PKG_CONSTANTS", "content/text/PkgConstants.tsv"),
    ];

    public override IEnumerable<string> Code => ["Content/tables/Table.cs", "Content/tables/Column.cs"];

    public override IEnumerable<Job> Jobs(Workspace workspace) =>
    [
        new("assets", WriteAssets),
        new("kinds", WriteKinds),
        .. rowNames.Select(table => new Job(table.Name, work => WriteRowNames(work, table.Name, table.Table))),
    ];

    static void WriteAssets(Work work)
    {
        var file = new CodeFile(AssetNumbers.Path, "Id");
        foreach (var (group, assets) in AssetNumbers.Read(work))
            file.Enumeration(group, assets.Select(asset => (asset.Constant, asset.Number)));
        work.Write("code/Id.Assets.cs", file.ToString());
    }

    static void WriteKinds(Work work)
    {
        var file = new CodeFile(Kinds, "Id");
        foreach (var (name, members) in ReadKinds(work))
            file.Enumeration(name, members.Select(member => (member.Key, member.Value)));
        work.Write("code/Id.Kinds.cs", file.ToString());
    }

    /// <summary>All kinds with the values of their members.</summary>
    public static Dictionary<string, Dictionary<string, int>> ReadKinds(Work work)
    {
        var kinds = new Dictionary<string, Dictionary<string, int>>();
        Dictionary<string, int>? members = null;
        foreach (var (line, text) in work.Lines(Kinds))
        {
            if (text.Length == 0 || text[0] == '#')
                continue;
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (text[0] != ' ' && !(CodeFile.IsName(words[0]) && kinds.TryAdd(words[0], members = [])))
                throw new SourceError(Kinds, line, "kind", $"{words[0]} stands here a second time or is no name");
            foreach (var word in words.Skip(text[0] == ' ' ? 0 : 1))
            {
                var parts = word.Split('=');
                if (members == null
                    || parts.Length != 2
                    || !CodeFile.IsName(parts[0])
                    || !int.TryParse(parts[1], out var value))
                    throw new SourceError(Kinds, line, "kind", $"NAME=NUMBER is expected, not \"{word}\"");
                if (members.ContainsValue(value) || !members.TryAdd(parts[0], value))
                    throw new SourceError(Kinds, line, "kind", $"{word} stands here a second time");
            }
        }
        return kinds;
    }

    static void WriteRowNames(Work work, string name, string table)
    {
        var file = new CodeFile(table, "Id");
        file.Enumeration(name, ReadRowNames(work, table).Prepend(("UNDEFINE", -1)));
        work.Write($"code/Id.{name}.cs", file.ToString());
    }

    static IEnumerable<(string, int)> ReadRowNames(Work work, string path)
    {
        var table = Table.Read(work, path);
        foreach (var row in table.Rows.Where(row => table.Text(row, "key").Length > 0))
            yield return CodeFile.IsName(table.Text(row, "key")) ? (table.Text(row, "key"), table.Id(row))
                : throw new SourceError(
                    path, row.Line, "name", $"{table.Text(row, "key")} is no name: use letters, digits and \"_\"");
    }
}
