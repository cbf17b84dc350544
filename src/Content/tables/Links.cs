namespace Content.Tables;

/// <summary>
/// Follows cells to the rows that they name: "recipe" by the type of the column, "item_type_id:item_id" by the member
/// that stands in the first one.
/// </summary>
internal sealed class Links(TableSet set)
{
    /// <summary>
    /// What a member of an enumeration makes the number beside it mean: a table, or a column of one; "?" allows 0 for
    /// any.
    /// </summary>
    readonly Dictionary<(string Kind, string Member), string> kinds = [];

    public void Add(string kind, string member, string place) => kinds[(kind, member)] = place;

    /// <summary>Null when the cell is to name nothing.</summary>
    public Link? Find(Table table, Row row, string words)
    {
        if (words.Split(':') is [var type, var number]) return Find(table, row, type, number);
        var column = table.Column(words);
        if (column.Kind != ColumnKind.Row) throw new FormatException($"{words} names no rows");
        return table.Number(row, words) == 0 ? null : Find(column.Of, (int)table.Number(row, words));
    }

    Link? Find(Table table, Row row, string type, string number)
    {
        var kind = table.Column(type).Of;
        var member = table.Text(row, type);
        if (kind == "REWARD_CATEGORY")
        {
            var categories = set.Tables["RewardCategory"];
            var category = set.Kind(kind)!.GetValueOrDefault(member);
            kind = "ITEM_TYPES";
            member = categories.Rows.Find(one => categories.Id(one) == category) is { } found
                ? categories.Text(found, "item_type")
                : "";
        }
        var id = (int)table.Number(row, number);
        return kinds.TryGetValue((kind, member), out var place) && (id != 0 || !place.EndsWith('?'))
            ? Find(place.TrimEnd('?'), id)
            : null;
    }

    Link Find(string place, int id)
    {
        var words = place.Split('.');
        var table = set.Tables[words[0]];
        var column = words.ElementAtOrDefault(1) ?? "id";
        return new(table, [.. table.Rows.Where(row => (int)table.Number(row, column) == id)], place);
    }
}
