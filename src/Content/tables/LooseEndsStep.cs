using Content.Ids;

namespace Content.Tables;

/// <summary>
/// Looks for assets that somebody counts on and no step makes: those that tables name, and all that have a number
/// without the mark "later".
/// </summary>
public sealed class LooseEndsStep : Step
{
    public override IEnumerable<Type> After => [typeof(AssetStep)];

    public override IEnumerable<string> Code => ["Content/ids"];

    public override bool OnlyInCheck => true;

    public override IEnumerable<Job> Jobs(Workspace workspace) =>
        [new Job("tables", CheckTables), new Job("numbers", CheckNumbers)];

    static void CheckTables(Work work)
    {
        var made = Made(work);
        foreach (var table in new TableSet(work).Tables.Values)
            foreach (var column in table.Columns.Where(NamesAssets))
                foreach (var row in table.Rows)
                    if (row.Cells[column.Index] is { Length: > 0 } name && !made.Contains($"{column.Of}/{name}"))
                        work.Error(table.Path, row.Line, "asset", $"{column.Name}: nothing makes {column.Of} {name}");
    }

    static bool NamesAssets(Column column) => column.Kind is ColumnKind.Asset or ColumnKind.AssetName;

    static void CheckNumbers(Work work)
    {
        var made = Made(work);
        foreach (var asset in AssetNumbers.Read(work).Values.SelectMany(group => group)
            .Where(asset => !asset.Later && !made.Contains($"{asset.Kind}/{asset.Name}")))
            work.Error(AssetNumbers.Path, asset.Line, "asset", $"nothing makes {asset.Group} {asset.Name}");
    }

    /// <summary>"Atlas/Title" for each asset that a step has saved.</summary>
    internal static HashSet<string> Made(Work work) =>
        work.Files("items").Select(path => Path.ChangeExtension(path["items/".Length..], null)).ToHashSet();
}
