using System.IO.Enumeration;

namespace Content.Tables;

/// <summary>Holds the tables to content/table/rules.txt, which says what the game relies on. Each verb of that file is one method here.</summary>
internal sealed class TableRules
{
    public const string Path = TableSet.Folder + "/rules.txt";

    readonly Work work;
    readonly TableSet set;
    readonly Dictionary<string, Action<Table, string[]>> verbs;

    /// <summary>What a member of an enumeration makes a neighbouring number mean: a table, or a column of one.</summary>
    readonly Dictionary<(string Kind, string Member), string> picks = [];

    public TableRules(Work work, TableSet set)
    {
        this.work = work;
        this.set = set;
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
                        picks[(words[1], pair[0])] = pair[1];
                else if (!set.Tables.TryGetValue(words[0], out var table))
                    throw new FormatException($"there is no table {words[0]}");
                else if (verbs.TryGetValue(words[1], out var verb))
                    verb(table, words[2..]);
                else
                    Range(table, words[1..]);
            }
            catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException or ArgumentException)
            {
                throw new SourceError(Path, line, "rule", $"\"{text}\" cannot be followed: {fault.Message}");
            }
        }
    }

    void Wrong(Table table, Row row, string column, string reason) => work.Error(table.Path, row?.Line ?? 1, "rule", $"{column}: {reason}");

    static IEnumerable<string> Columns(Table table, string pattern) => pattern.Contains('*')
        ? table.Columns.Select(column => column.Name).Where(name => FileSystemName.MatchesSimpleExpression(pattern, name, ignoreCase: false))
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
            Wrong(table, null, "id", $"{table.Rows.Count} rows are not {words[0]}");
    }

    void Order(Table table, string[] columns, bool equalToo)
    {
        var rows = table.Rows.OrderBy(table.Id).ToArray();
        foreach (var column in columns)
            for (var i = 1; i < rows.Length; i++)
                if (table.Number(rows[i], column).CompareTo(table.Number(rows[i - 1], column)) is var step && (step < 0 || step == 0 && !equalToo))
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
            foreach (var row in table.Rows.Where(row => !DateTime.TryParseExact(table.Text(row, column), "yyyy-MM-dd HH:mm:ss", null, default, out _)))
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
        foreach (var row in table.Rows.Where(row => table.Text(row, words[0]).Split(' ', StringSplitOptions.RemoveEmptyEntries).Length != int.Parse(words[1])))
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

    /// <summary>"Params each Skill.id skill lv 1..max_lv": for every skill there are rows that name it, one for each number of the range.</summary>
    void Each(Table table, string[] words)
    {
        var owner = words[0].Split('.');
        var owners = set.Tables[owner[0]];
        foreach (var row in owners.Rows)
        {
            var name = Meaning(owners, row, owner[1]);
            var found = table.Rows.Where(one => Meaning(table, one, words[1]) == name).ToArray();
            if (words.Length == 2 && found.Length == 0)
                Wrong(owners, row, owner[1], $"{table.Name} has no row for {name}");
            if (words.Length > 2)
                foreach (var missing in new Bounds(set, words[3]).Numbers(owners, row).Where(value => !Array.Exists(found, one => (int)table.Number(one, words[2]) == value)))
                    Wrong(owners, row, owner[1], $"{table.Name} has no row for {name} with {words[2]} {missing}");
        }
    }

    void Groups(Table table, string[] words)
    {
        foreach (var group in table.Rows.GroupBy(row => table.Text(row, words[0])))
        {
            var values = group.Select(row => Meaning(table, row, words[1])).ToHashSet();
            foreach (var missing in new Bounds(set, words[2]).Numbers(table, null).Where(value => !values.Contains(value)))
                Wrong(table, group.First(), words[1], $"the group {group.Key} has no row for {missing}");
        }
    }

    /// <summary>The first column's member says what the number in the second one names.</summary>
    void Pick(Table table, string[] words)
    {
        foreach (var row in table.Rows)
        {
            var kind = table.Column(words[0]).Of;
            var member = table.Text(row, words[0]);
            if (kind == "REWARD_CATEGORY")
            {
                var categories = set.Tables["RewardCategory"];
                member = categories.Rows.Find(one => categories.Id(one) == Meaning(table, row, words[0])) is { } category ? categories.Text(category, "item_type") : "";
                kind = "ITEM_TYPES";
            }
            if (!picks.TryGetValue((kind, member), out var place))
                continue;
            var target = place.Split('.');
            var id = (int)table.Number(row, words[1]);
            if (!(target.Length == 1 ? set.HasRow(target[0], id) : set.Tables[target[0]].Rows.Exists(one => (int)set.Tables[target[0]].Number(one, target[1]) == id)))
                Wrong(table, row, words[1], $"{member} {id} does not exist in {place}");
        }
    }

    /// <summary>No two rows are alike in everything but these columns.</summary>
    void Distinct(Table table, string[] except)
    {
        var seen = new Dictionary<string, Row>();
        foreach (var row in table.Rows)
        {
            var rest = string.Join('\t', table.Columns.Where(column => !except.Contains(column.Name)).Select(column => row.Cells[column.Index]));
            if (!seen.TryAdd(rest, row))
                Wrong(table, row, "id", $"differs from line {seen[rest].Line} only in {string.Join(", ", except)}");
        }
    }

    void Names(Table table, string[] words)
    {
        foreach (var key in words[1..])
            if (Constant(table, key) is var row && !set.HasRow(words[0], (int)table.Number(row, "value")))
                Wrong(table, row, "value", $"{words[0]} has no row {table.Text(row, "value")}");
    }

    void Value(Table table, string[] words)
    {
        var row = Constant(table, words[0]);
        if (!new Bounds(set, words[1]).Holds(table.Number(row, "value"), table, row))
            Wrong(table, row, "value", $"{words[0]} {table.Text(row, "value")} lies outside {words[1]}");
    }

    static Row Constant(Table table, string key) => table.Rows.Find(row => table.Text(row, "key") == key) ?? throw new FormatException($"{table.Name} has no {key}");

    /// <summary>Skills of one slot stand in the order in which they open: the battle takes the last open one.</summary>
    void Skills(Table table, string[] words)
    {
        foreach (var row in table.Rows)
            for (var later = 2; later <= 3; later++)
                for (var earlier = 1; earlier < later; earlier++)
                    if (table.Number(row, "skill_" + later) > 0 && table.Number(row, "skill_" + earlier) > 0 && table.Number(row, "slot_" + later) == table.Number(row, "slot_" + earlier)
                        && table.Number(row, "open_rank_" + later) < table.Number(row, "open_rank_" + earlier))
                        Wrong(table, row, "open_rank_" + later, $"opens before skill {earlier} of the same slot");
    }

    /// <summary>Only quests of ticket regions ask for a key.</summary>
    void Keys(Table table, string[] words)
    {
        var (limits, regions) = (set.Tables["QuestLimit"], set.Tables["CollectionPlace"]);
        foreach (var row in table.Rows)
            if (limits.Rows.Find(limit => limits.Id(limit) == table.Number(row, "quest_limit")) is { } found && limits.Number(found, "key_item") > 0
                && regions.Rows.Find(region => regions.Id(region) == table.Number(row, "place")) is { } region && regions.Text(region, "category") != "TICKET")
                Wrong(table, row, "quest_limit", "asks for a key, but the region takes no tickets");
    }

    /// <summary>The game looks for a region's episodes by the number alone, so no other place may have the number of a region.</summary>
    void Apart(Table table, string[] words)
    {
        foreach (var row in table.Rows.Where(row => table.Text(row, "place_type") != "REGION" && set.HasRow("CollectionPlace", (int)table.Number(row, "place_id"))))
            Wrong(table, row, "place_id", "is also the number of a region");
    }

    /// <summary>A cell's number; for a member of an enumeration, its value.</summary>
    double Meaning(Table table, Row row, string column) =>
        table.Column(column).Kind == ColumnKind.Enumeration && set.Kind(table.Column(column).Of)?.TryGetValue(table.Text(row, column), out var value) == true ? value : table.Number(row, column);
}
