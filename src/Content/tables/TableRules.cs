using System.IO.Enumeration;

namespace Content.Tables;

/// <summary>
/// Holds the tables to content/table/rules.txt, which says what the game relies on. Each verb of that file is one
/// method here.
/// </summary>
internal sealed partial class TableRules
{
    public const string Path = TableSet.Folder + "/rules.txt";

    readonly Work work;
    readonly TableSet set;
    readonly Dictionary<string, Action<Table, string[]>> verbs;
    readonly Links links;
    readonly Journey journey;

    public TableRules(Work work, TableSet set)
    {
        this.work = work;
        this.set = set;
        links = new(set);
        journey = new(links);
        verbs = new()
        {
            ["has"] = Has,
            ["rows"] = Rows,
            ["rising"] = (table, columns) => Order(table, columns, equalToo: false),
            ["climbing"] = (table, columns) => Order(table, columns, equalToo: true),
            ["first"] = First,
            ["filled"] = Filled,
            ["dates"] = Dates,
            ["words"] = Words,
            ["length"] = Length,
            ["equal"] = Equal,
            ["places"] = Places,
            ["each"] = Each,
            ["groups"] = Groups,
            ["pick"] = Pick,
            ["distinct"] = Distinct,
            ["names"] = Names,
            ["value"] = Value,
            ["skills"] = Skills,
            ["keys"] = Keys,
            ["apart"] = Apart,
            ["when"] = When,
            ["never"] = Never,
            ["some"] = Some,
            ["steps"] = Steps,
            ["after"] = journey.After,
            ["gives"] = journey.Gives,
            ["reachable"] = Reachable,
        };
    }

    public void Check()
    {
        foreach (var (line, text) in work.Lines(Path).Where(line => line.Text.Length > 0 && line.Text[0] != '#'))
        {
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            try
            {
                if (words[0] == "kind")
                    foreach (var pair in words[2..].Select(word => word.Split('=')))
                        links.Add(words[1], pair[0], pair[1]);
                else
                    Follow(set.Tables.GetValueOrDefault(words[0])
                        ?? throw new FormatException($"there is no table {words[0]}"), words[1..]);
            }
            catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException or ArgumentException
                or KeyNotFoundException)
            {
                throw new SourceError(Path, line, "rule", $"\"{text}\" cannot be followed: {fault.Message}");
            }
        }
    }

    /// <summary>A verb with its words, or columns with their range.</summary>
    void Follow(Table table, string[] words)
    {
        if (words.Length > 0 && verbs.TryGetValue(words[0], out var verb))
            verb(table, words[1..]);
        else
            Range(table, words);
    }

    void Wrong(Table table, Row? row, string column, string reason) =>
        work.Error(table.Path, row?.Line ?? 1, "rule", $"{column}: {reason}");

    static IEnumerable<string> Columns(Table table, string pattern) => pattern.Contains('*')
        ? table.Columns.Select(column => column.Name)
            .Where(name => FileSystemName.MatchesSimpleExpression(pattern, name, ignoreCase: false))
        : [table.Column(pattern).Name];

    void Range(Table table, string[] words)
    {
        var bounds = new Bounds(set, words[^1]);
        foreach (var column in words[..^1].SelectMany(pattern => Columns(table, pattern)))
            foreach (var row in table.Rows.Where(row => !bounds.Holds(Meaning(table, row, column), table, row)))
                Wrong(table, row, column, $"{table.Text(row, column)} lies outside {bounds}");
    }

    void Has(Table table, string[] words)
    {
        var values = table.Rows.Select(row => (int)table.Number(row, words[0])).ToHashSet();
        foreach (var missing in new Bounds(set, words[1]).Numbers(table, null).Where(value => !values.Contains(value)))
            Wrong(table, null, words[0], $"a row for {missing} is missing");
    }

    void Rows(Table table, string[] words)
    {
        if (!new Bounds(set, words[0]).Holds(table.Rows.Count, table, null))
            Wrong(table, null, "id", $"{table.Rows.Count} rows{table.Filter} are not {words[0]}");
    }

    void Order(Table table, string[] columns, bool equalToo)
    {
        var rows = table.Rows.OrderBy(table.Id).ToArray();
        foreach (var column in columns)
            for (var i = 1; i < rows.Length; i++)
                if (table.Number(rows[i], column).CompareTo(table.Number(rows[i - 1], column)) is var step
                    && (step < 0 || step == 0 && !equalToo))
                    Wrong(table, rows[i], column, "is no more than in the row with the id before");
    }

    void First(Table table, string[] words)
    {
        if (table.Rows.MinBy(table.Id) is { } row && table.Text(row, words[0]) != words[1])
            Wrong(table, row, words[0], $"the first row has {words[1]}");
    }

    void Filled(Table table, string[] columns)
    {
        foreach (var column in columns)
            foreach (var row in table.Rows.Where(row => string.IsNullOrWhiteSpace(table.Text(row, column))))
                Wrong(table, row, column, "there is no text");
    }

    void Dates(Table table, string[] columns)
    {
        foreach (var column in columns)
            foreach (var row in table.Rows)
                if (!DateTime.TryParseExact(table.Text(row, column), "yyyy-MM-dd HH:mm:ss", null, default, out _))
                    Wrong(table, row, column, $"\"{table.Text(row, column)}\" is not written as 2026-01-31 23:59:59");
    }

    void Words(Table table, string[] words)
    {
        var allowed = words[1..];
        foreach (var row in table.Rows.Where(row => !allowed.Contains(table.Text(row, words[0]))))
            Wrong(table, row, words[0], $"\"{table.Text(row, words[0])}\" is none of {string.Join(" ", allowed)}");
    }

    void Length(Table table, string[] words)
    {
        var length = int.Parse(words[1]);
        foreach (var row in table.Rows)
            if (table.Text(row, words[0]).Split(' ', StringSplitOptions.RemoveEmptyEntries).Length != length)
                Wrong(table, row, words[0], $"holds {words[1]} numbers");
    }

    void Equal(Table table, string[] words)
    {
        foreach (var row in table.Rows.Where(row => Meaning(table, row, words[0]) != Meaning(table, row, words[1])))
            Wrong(table, row, words[0], $"must equal {words[1]}");
    }

    /// <summary>The text is a format with no more places than a number, or a column of the row, says.</summary>
    void Places(Table table, string[] words)
    {
        foreach (var row in table.Rows)
        {
            var count = int.TryParse(words[1], out var number) ? number : (int)table.Number(row, words[1]);
            try
            {
                _ = string.Format(table.Text(row, words[0]), new object[count]);
            }
            catch (FormatException)
            {
                Wrong(table, row, words[0], $"the game fills {count} places in braces, no more");
            }
        }
    }

    /// <summary>No two rows are alike in everything but these columns.</summary>
    void Distinct(Table table, string[] except)
    {
        var seen = new Dictionary<string, Row>();
        foreach (var row in table.Rows)
        {
            var rest = string.Join(
                '\t',
                table.Columns.Where(column => !except.Contains(column.Name)).Select(column => row.Cells[column.Index]));
            if (!seen.TryAdd(rest, row))
                Wrong(table, row, "id", $"differs from line {seen[rest].Line} only in {string.Join(", ", except)}");
        }
    }

    /// <summary>
    /// "Challenges when period_type DAILY story_id 2..2": the rest of the line holds for the rows with that value, or
    /// with one in that range.
    /// </summary>
    void When(Table table, string[] words)
    {
        var bounds = new Bounds(set, words[1]);
        Follow(table.Where(words[0], words[1], row => words[1].Contains("..")
            ? bounds.Holds(Meaning(table, row, words[0]), table, row)
            : table.Text(row, words[0]) == words[1]), words[2..]);
    }

    void Never(Table table, string[] words)
    {
        foreach (var row in table.Rows.Where(row => Array.IndexOf(words, table.Text(row, words[0]), 1) > 0))
            Wrong(table, row, words[0], $"{table.Text(row, words[0])} is not allowed here");
    }

    void Some(Table table, string[] columns)
    {
        foreach (var row in table.Rows)
            if (Array.TrueForAll(columns, column => table.Number(row, column) == 0))
                Wrong(table, row, columns[0], $"none of {string.Join(", ", columns)} is above 0");
    }

    /// <summary>
    /// "Waves steps quest number": the rows of each quest are numbered 1, 2, 3 in the order in which they stand.
    /// </summary>
    void Steps(Table table, string[] words)
    {
        foreach (var group in table.Rows.GroupBy(row => table.Text(row, words[0])))
            foreach (var (at, row) in group.Index()
                .Where(pair => (int)table.Number(pair.Item, words[1]) != pair.Index + 1)
                .Take(1))
                Wrong(table, row, words[1], $"{at + 1} comes next, not {table.Text(row, words[1])}");
    }

    /// <summary>A cell's number; for a member of an enumeration, its value.</summary>
    double Meaning(Table table, Row row, string column) =>
        table.Column(column).Kind == ColumnKind.Enumeration
            && set.Kind(table.Column(column).Of)?.TryGetValue(table.Text(row, column), out var value) == true
            ? value
            : table.Number(row, column);
}
