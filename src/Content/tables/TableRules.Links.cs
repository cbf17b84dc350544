namespace Content.Tables;

/// <summary>Rules between tables.</summary>
internal sealed partial class TableRules
{
    /// <summary>
    /// "Params each Skill.id skill lv 1..max_lv": for every skill there are rows that name it, one for each number of
    /// the range.
    /// </summary>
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
                foreach (var missing in new Bounds(set, words[3]).Numbers(owners, row)
                    .Where(value => !Array.Exists(found, one => (int)table.Number(one, words[2]) == value)))
                    Wrong(owners, row, owner[1], $"{table.Name} has no row for {name} with {words[2]} {missing}");
        }
    }

    /// <summary>
    /// "Materials groups set element 1..5": each set has a row for every number of the range, or for every member that
    /// stands there.
    /// </summary>
    void Groups(Table table, string[] words)
    {
        foreach (var group in table.Rows.GroupBy(row => table.Text(row, words[0])))
        {
            var gaps = words.Length > 3
                ? words.Skip(2).Except(group.Select(row => table.Text(row, words[1])))
                : new Bounds(set, words[2]).Numbers(table, null)
                    .Except(group.Select(row => (int)Meaning(table, row, words[1])))
                    .Select(number => number.ToString());
            foreach (var missing in gaps)
                Wrong(table, group.First(), words[1], $"the group {group.Key} has no row for {missing}");
        }
    }

    /// <summary>The first column's member says what the number in the second one names.</summary>
    void Pick(Table table, string[] words)
    {
        foreach (var row in table.Rows)
            if (links.Find(table, row, $"{words[0]}:{words[1]}") is { Rows: [] } link)
                Wrong(table, row, words[1],
                    $"{table.Text(row, words[0])} {table.Text(row, words[1])} does not exist in {link.Place}");
    }

    /// <summary>Players get to every row.</summary>
    void Reachable(Table table, string[] words)
    {
        foreach (var row in table.Rows)
            if (journey.Obstacle(table, row) is { } why)
                Wrong(table, row, "id", $"nobody can reach {table.Id(row)}: {why}");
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

    static Row Constant(Table table, string key) =>
        table.Rows.Find(row => table.Text(row, "key") == key)
        ?? throw new FormatException($"{table.Name} has no {key}");

    /// <summary>Skills of one slot stand in the order in which they open: the battle takes the last open one.</summary>
    void Skills(Table table, string[] words)
    {
        foreach (var row in table.Rows)
            for (var later = 2; later <= 3; later++)
                for (var earlier = 1; earlier < later; earlier++)
                    if (table.Number(row, "skill_" + later) > 0
                        && table.Number(row, "skill_" + earlier) > 0
                        && table.Number(row, "slot_" + later) == table.Number(row, "slot_" + earlier)
                        && table.Number(row, "open_rank_" + later) < table.Number(row, "open_rank_" + earlier))
                        Wrong(table, row, "open_rank_" + later, $"opens before skill {earlier} of the same slot");
    }

    /// <summary>Only quests of ticket regions ask for a key.</summary>
    void Keys(Table table, string[] words)
    {
        var limits = set.Tables["QuestLimit"];
        var regions = set.Tables["CollectionPlace"];
        foreach (var row in table.Rows)
            if (limits.Rows.Find(limit => limits.Id(limit) == table.Number(row, "quest_limit")) is { } found
                && limits.Number(found, "key_item") > 0
                && regions.Rows.Find(region => regions.Id(region) == table.Number(row, "place")) is { } region
                && regions.Text(region, "category") != "TICKET")
                Wrong(table, row, "quest_limit", "asks for a key, but the region takes no tickets");
    }

    /// <summary>
    /// The game looks for a region's episodes by the number alone, so no other place may have the number of a region.
    /// </summary>
    void Apart(Table table, string[] words)
    {
        foreach (var row in table.Rows.Where(row => table.Text(row, "place_type") != "REGION"))
            if (set.HasRow("CollectionPlace", (int)table.Number(row, "place_id")))
                Wrong(table, row, "place_id", "is also the number of a region");
    }
}
