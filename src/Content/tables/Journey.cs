namespace Content.Tables;

/// <summary>
/// Finds out what players can reach, from what must come before a row and what a row brings once it is reached.
/// </summary>
internal sealed class Journey(Links links)
{
    readonly record struct Stop(string Table, int Id);

    readonly record struct Need(string Column, Stop Stop);

    /// <summary>Rows without an entry are reached through another one alone.</summary>
    readonly Dictionary<Stop, List<Need>> before = [];
    readonly Dictionary<Stop, List<Stop>> gifts = [];
    readonly HashSet<Stop> reached = [];

    /// <summary>The rows are reached once those are that the cells name; without columns, at once.</summary>
    public void After(Table table, string[] columns)
    {
        foreach (var row in table.Rows)
        {
            var needs = Entry(before, table, row);
            foreach (var column in columns)
                needs.AddRange(Stops(table, row, column).Select(stop => new Need(column, stop)));
        }
    }

    /// <summary>Reaching a row reaches those that its cells name.</summary>
    public void Gives(Table table, string[] columns)
    {
        foreach (var row in table.Rows)
            Entry(gifts, table, row).AddRange(columns.SelectMany(column => Stops(table, row, column)));
    }

    /// <summary>Why nobody gets to the row, or null.</summary>
    public string? Obstacle(Table table, Row row)
    {
        if (reached.Count == 0) Travel();
        var stop = new Stop(table.Name, table.Id(row));
        return reached.Contains(stop) ? null
            : before.TryGetValue(stop, out var needs)
                ? string.Join(
                    ", ",
                    needs.Where(need => !reached.Contains(need.Stop))
                        .Select(need => $"{need.Column} needs {need.Stop.Table} {need.Stop.Id}"))
            : "nothing gives it";
    }

    void Travel()
    {
        for (var known = -1; known < reached.Count;)
        {
            known = reached.Count;
            foreach (var (stop, needs) in before)
                if (needs.TrueForAll(need => reached.Contains(need.Stop))) Reach(stop);
        }
    }

    void Reach(Stop stop)
    {
        if (!reached.Add(stop) || !gifts.TryGetValue(stop, out var more)) return;
        more.ForEach(Reach);
    }

    IEnumerable<Stop> Stops(Table table, Row row, string column) =>
        links.Find(table, row, column) is { } link
            ? link.Rows.Select(found => new Stop(link.Table.Name, link.Table.Id(found)))
            : [];

    static List<T> Entry<T>(Dictionary<Stop, List<T>> entries, Table table, Row row)
    {
        var stop = new Stop(table.Name, table.Id(row));
        return entries.TryGetValue(stop, out var list) ? list : entries[stop] = [];
    }
}
