using System.Globalization;

namespace Content.Tables;

/// <summary>
/// The range of a rule, "FROM..TO"; either end may be missing. An end is a number, a column of the row in question
/// (max_lv) or of a row that it names (wave.spawn_num), the largest value of another table's column (Foods.lv_max) or a
/// constant (CHARA_LEVEL_MAX). An enumeration's name stands for its members from 0 on.
/// </summary>
internal sealed class Bounds(TableSet set, string text)
{
    public override string ToString() => text;

    public bool Holds(double value, Table table, Row? row)
    {
        var (from, to) = Ends(table, row);
        return value >= from && value <= to;
    }

    /// <summary>All whole numbers of the range.</summary>
    public IEnumerable<int> Numbers(Table table, Row? row)
    {
        if (set.Kind(text) is { } members)
            return members.Values.Where(value => value >= 0);
        var (from, to) = Ends(table, row);
        return Enumerable.Range((int)from, Math.Max(0, (int)to - (int)from + 1));
    }

    (double From, double To) Ends(Table table, Row? row)
    {
        var parts = text.Split("..");
        if (parts.Length != 2)
            throw new FormatException($"\"{text}\" is no range");
        return (parts[0].Length == 0 ? double.MinValue : End(parts[0], table, row),
            parts[1].Length == 0 ? double.MaxValue : End(parts[1], table, row));
    }

    double End(string word, Table table, Row? row)
    {
        if (double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            return number;
        if (word.Split('.') is [var name, var column])
        {
            var link = row != null && table.Has(name) ? table.Column(name).Of : name;
            if (set.Tables.TryGetValue(link, out var other))
                return other.Rows.Where(one => link == name || other.Id(one) == (int)table.Number(row!, name))
                    .Select(one => other.Number(one, column))
                    .DefaultIfEmpty()
                    .Max();
        }
        if (row != null && table.Has(word))
            return table.Number(row, word);
        var constants = set.Tables["Constants"];
        return constants.Rows.Find(one => constants.Text(one, "key") == word) is { } constant
            ? constants.Number(constant, "value")
            : throw new FormatException($"{word} is no number, column or constant");
    }
}
