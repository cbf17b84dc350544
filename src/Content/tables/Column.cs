using System.Globalization;

namespace Content.Tables;

/// <summary>
/// The head of a column: "NAME:TYPE". TYPE is int, float, text, point, points, ints, key, note, an enumeration
/// (ELEMENT), a table (Icon), @GROUP for an asset or text@GROUP. "?" behind it allows an empty cell where something
/// must be named, "=VALUE" gives what an empty cell means.
/// </summary>
public sealed record Column(string Name, ColumnKind Kind, string Of, bool Optional, string Default, int Index)
{
    /// <summary>Whether the built file has this column.</summary>
    public bool Exported => Kind is not (ColumnKind.Key or ColumnKind.Note);

    static readonly Dictionary<string, ColumnKind> plain = new()
    {
        ["int"] = ColumnKind.Int,
        ["float"] = ColumnKind.Float,
        ["text"] = ColumnKind.Text,
        ["point"] = ColumnKind.Point,
        ["points"] = ColumnKind.Points,
        ["ints"] = ColumnKind.Ints,
        ["key"] = ColumnKind.Key,
        ["note"] = ColumnKind.Note,
    };

    /// <summary>Null when the text is no column's head.</summary>
    public static Column? Parse(string head, int index)
    {
        var colon = head.IndexOf(':');
        if (colon <= 0)
            return null;
        var type = head[(colon + 1)..];
        var value = "";
        if (type.IndexOf('=') is > 0 and var equals)
        {
            value = type[(equals + 1)..];
            type = type[..equals];
        }
        var optional = type.EndsWith('?');
        type = type.TrimEnd('?');
        if (type.Length == 0)
            return null;
        var (kind, of) = plain.TryGetValue(type, out var known) ? (known, "")
            : type.StartsWith("text@", StringComparison.Ordinal) ? (ColumnKind.AssetName, type[5..])
            : type[0] == '@' ? (ColumnKind.Asset, type[1..])
            : type.All(letter => char.IsAsciiLetterUpper(letter) || letter == '_') ? (ColumnKind.Enumeration, type)
            : (ColumnKind.Row, type);
        return new Column(head[..colon], kind, of, optional, value, index);
    }

    /// <summary>
    /// What the built file holds for a cell that names nothing: an int, a float, a text or an array of ints; null for a
    /// wrong cell.
    /// </summary>
    public object? Value(string cell) => Kind switch
    {
        ColumnKind.Int => cell.Length == 0 ? 0 : int.TryParse(cell, out var whole) ? whole : null,
        ColumnKind.Float =>
            cell.Length == 0 ? 0f
                : float.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
                    && float.IsFinite(number)
                    ? number
                : null,
        ColumnKind.Ints => Numbers(Words(cell)),
        ColumnKind.Point or ColumnKind.Points =>
            Words(cell).All(word => word.Count(letter => letter == ',') == 1)
                ? Numbers([.. Words(cell).SelectMany(word => word.Split(','))])
                : null,
        _ => cell.Replace("\\n", "\n"),
    };

    static string[] Words(string cell) => cell.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    static int[]? Numbers(string[] words)
    {
        var numbers = new int[words.Length];
        for (var i = 0; i < words.Length; i++)
            if (!int.TryParse(words[i], out numbers[i]))
                return null;
        return numbers;
    }
}
