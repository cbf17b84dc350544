using System.Globalization;

namespace Content.Tables;

/// <summary>
/// One table's source: cells parted by tabs below a line of column heads. Empty cells at the end of a row may be left
/// out.
/// </summary>
public sealed class Table
{
    readonly Dictionary<string, Column> byName;

    Table(string path, Column[] columns, List<Row> rows)
    {
        Path = path;
        Name = System.IO.Path.GetFileNameWithoutExtension(path);
        Columns = columns;
        Rows = rows;
        byName = columns.ToDictionary(column => column.Name);
    }

    public string Path { get; }
    public string Name { get; }
    public Column[] Columns { get; }
    public List<Row> Rows { get; }

    /// <summary>" with COLUMN VALUE" when these are some of the table's rows only.</summary>
    public string Filter { get; private init; } = "";

    public static Table Read(Work work, string path)
    {
        Column[]? columns = null;
        var rows = new List<Row>();
        foreach (var (line, text) in work.Lines(path))
        {
            if (columns == null)
                columns = ReadHead(path, text);
            else if (text.Length > 0 && text[0] != '#')
                rows.Add(ReadRow(path, line, text, columns));
        }
        return new Table(path, columns ?? [], rows);
    }

    static Column[] ReadHead(string path, string text)
    {
        var columns = text.Split('\t')
            .Select((head, index) =>
                Tables.Column.Parse(head, index)
                    ?? throw new SourceError(path, 1, "column", $"\"{head}\" is no column: NAME:TYPE is expected"))
            .ToArray();
        if (columns.GroupBy(column => column.Name).FirstOrDefault(group => group.Count() > 1) is { } twice)
            throw new SourceError(path, 1, "column", $"{twice.Key} stands here twice");
        return columns;
    }

    static Row ReadRow(string path, int line, string text, Column[] columns)
    {
        var cells = text.Split('\t');
        if (cells.Length > columns.Length)
            throw new SourceError(
                path, line, "row", $"{cells.Length} cells are more than the {columns.Length} columns");
        return new Row(
            line,
            [.. columns.Select((column, index) =>
                index < cells.Length && cells[index].Length > 0 ? cells[index] : column.Default)]);
    }

    public Table Where(string column, string value, Func<Row, bool> holds) =>
        new(Path, Columns, Rows.FindAll(row => holds(row))) { Filter = $"{Filter} with {column} {value}" };

    public Column Column(string name) =>
        byName.GetValueOrDefault(name) ?? throw new SourceError(Path, 1, "column", $"the column {name} is missing");

    public bool Has(string column) => byName.ContainsKey(column);

    public string Text(Row row, string column) => row.Cells[Column(column).Index];

    /// <summary>
    /// The cell as a number, 0 when it is empty or holds something else; <see cref="TableSet"/> reports wrong cells.
    /// </summary>
    public double Number(Row row, string column) =>
        double.TryParse(Text(row, column), NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : 0;

    public int Id(Row row) => (int)Number(row, "id");
}
