using Content.Ids;

namespace Content.Tables;

/// <summary>
/// All master tables together with what their cells name: enumerations, assets and each other's rows.
/// </summary>
public sealed class TableSet
{
    public const string Folder = "content/table";

    /// <summary>Tables that come with the game instead; rules hold for them too.</summary>
    public const string PackagedFolder = "content/text";

    readonly Dictionary<string, Dictionary<string, int>> kinds;
    readonly Dictionary<string, Dictionary<string, int>> assets;
    readonly Dictionary<string, HashSet<int>> rows;

    public TableSet(Work work)
    {
        Tables = work.Files(Folder, "*.tsv")
            .Concat(work.Files(PackagedFolder, "*.tsv"))
            .Select(path => Table.Read(work, path))
            .ToDictionary(table => table.Name);
        kinds = IdStep.ReadKinds(work);
        assets = AssetNumbers.Read(work)
            .ToDictionary(group => group.Key, group =>
                group.Value.ToDictionary(asset => asset.Name, asset => asset.Number));
        rows = Tables.ToDictionary(table => table.Key, table => table.Value.Rows.Select(table.Value.Id).ToHashSet());
    }

    public Dictionary<string, Table> Tables { get; }

    /// <summary>Members of an enumeration; null when there is none of that name.</summary>
    public Dictionary<string, int>? Kind(string name) => kinds.GetValueOrDefault(name);

    public bool HasRow(string table, int id) => rows.TryGetValue(table, out var ids) && ids.Contains(id);

    /// <summary>The value that the built file holds for a cell, or null and the reason why it holds none.</summary>
    public object? Value(Column column, string cell, out string? wrong)
    {
        var (value, reason) = column.Kind switch
        {
            ColumnKind.Enumeration =>
                (Named(Kind(column.Of), column, cell, 0), $"{column.Of} has no member \"{cell}\""),
            ColumnKind.Asset =>
                (Named(assets.GetValueOrDefault(column.Of), column, cell, -1),
                    $"there is no asset \"{cell}\" in {column.Of}"),
            ColumnKind.AssetName =>
                (Named(assets.GetValueOrDefault(column.Of), column, cell, -1) == null ? null : cell,
                    $"there is no asset \"{cell}\" in {column.Of}"),
            ColumnKind.Row =>
                (cell.Length == 0 && column.Optional ? 0
                    : int.TryParse(cell, out var id) && HasRow(column.Of, id) ? id
                    : (object?)null, $"{column.Of} has no row \"{cell}\""),
            _ => (column.Value(cell), $"\"{cell}\" is no {column.Kind.ToString().ToLowerInvariant()}"),
        };
        wrong = value == null ? reason : null;
        return value;
    }

    static int? Named(Dictionary<string, int>? names, Column column, string cell, int none) =>
        cell.Length == 0 && column.Optional ? none
            : names != null && names.TryGetValue(cell, out var value) ? value
            : null;
}
