using Content.Tables;

namespace Content.Texts;

/// <summary>
/// Finds the texts that a "fit" line names: a column ("Items.name"), the key of a text ("COMMON_BACK") with what the
/// game fills into it ("FOOD_MENU_CREATE_CONFIRM(Foods.name,99999)"), or several with "+" between them, which one
/// window shows with an empty line between.
/// </summary>
internal sealed class Wording(TableSet set, Ruler ruler)
{
    static readonly string[] Tables = ["TextSystem", "UserText"], Languages = ["ja", "en"];

    public IEnumerable<Phrase> Find(SourceLine line, string word)
    {
        if (word.IndexOf('+') is > 0 and var plus)
            return Join(Find(line, word[..plus]), Find(line, word[(plus + 1)..]));
        var (name, filling) = word.IndexOf('(') is > 0 and var open
            ? (word[..open], word[(open + 1)..].TrimEnd(')').Split(','))
            : (word, []);
        var values = Array.ConvertAll(filling, value => (object)Widest(line, value));
        return Cells(line, name).Select(phrase => phrase with { Text = Fill(line, phrase.Text, values) });
    }

    static IEnumerable<Phrase> Join(IEnumerable<Phrase> first, IEnumerable<Phrase> second) =>
        first.Join(second, phrase => phrase.Column, phrase => phrase.Column,
            (one, other) => one with { Text = one.Text + "\n\n" + other.Text });

    IEnumerable<Phrase> Cells(SourceLine line, string name)
    {
        if (name.Split('.') is [var place, var column] && set.Tables.TryGetValue(place, out var table))
            return table.Rows.Select(row => new Phrase(table, row, column, Text(table, row, column)));
        foreach (var texts in Tables.Select(key => set.Tables[key]))
            if (texts.Rows.Find(row => texts.Text(row, "key") == name) is { } row)
                return Languages.Where(texts.Has)
                    .Select(language => new Phrase(texts, row, language, Text(texts, row, language)));
        throw line.Wrong("text", $"there is no text {name}");
    }

    string Widest(SourceLine line, string value) =>
        string.Join('\n', value.Split('|').Select(part => WidestPart(line, part)));

    /// <summary>The longest text of a column; anything else stands for itself.</summary>
    string WidestPart(SourceLine line, string part) => part.Contains('.') && char.IsAsciiLetterUpper(part[0])
        ? Cells(line, part).MaxBy(phrase => ruler.Measure(phrase.Text, 1).Width)!.Text
        : part;

    static string Fill(SourceLine line, string text, object[] values)
    {
        try
        {
            return values.Length == 0 ? text : string.Format(text, values);
        }
        catch (FormatException)
        {
            throw line.Wrong("text", $"{values.Length} values are too few for \"{text}\"");
        }
    }

    static string Text(Table table, Row row, string column) => table.Text(row, column).Replace("\\n", "\n");
}
