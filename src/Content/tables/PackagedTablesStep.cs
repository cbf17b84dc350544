namespace Content.Tables;

/// <summary>
/// Texts and numbers that the game needs before it has fetched anything; their place in the file is their id.
/// </summary>
public sealed class PackagedTablesStep : AssetStep
{
    public override IEnumerable<string> Code => ["Content/ids"];

    public override IEnumerable<Job> Jobs(Workspace workspace) =>
    [
        new("UserText", work => Write(work, "UserText", 0, "ja", "en")),
        new("PkgConstants", work => Write(work, "PkgConstants", 1, "value")),
    ];

    static void Write(Work work, string name, int first, params string[] columns)
    {
        var table = Table.Read(work, $"{TableSet.PackagedFolder}/{name}.tsv");
        for (var i = 0; i < table.Rows.Count; i++)
            if (table.Id(table.Rows[i]) != first + i)
                throw new SourceError(table.Path, table.Rows[i].Line, "id", $"the ids run from {first} without gaps");
        Save(work, "Bytes", name, ".bytes", TableJson.Write(table, columns));
    }
}
