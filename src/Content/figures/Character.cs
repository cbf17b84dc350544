using System.Globalization;

namespace Content.Figures;

/// <summary>One line of characters.txt: a word for each column.</summary>
public sealed class Character(int line, IReadOnlyDictionary<string, string> words)
{
    public const string Source = "content/chara/characters.txt";

    public int Line => line;
    public string this[string column] => words[column];

    public float Number(string column) =>
        float.TryParse(this[column], NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw Wrong($"{column} is a number");

    public SourceError Wrong(string why) => new(Source, line, "character", why);

    public static List<Character> ReadAll(Work work)
    {
        string[]? columns = null;
        var characters = new List<Character>();
        foreach (var (number, line) in work.Lines(Source))
        {
            var words = line.TrimStart('#').Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            if (columns == null) columns = words;
            else if (!line.StartsWith('#'))
            {
                if (words.Length != columns.Length)
                    throw new SourceError(
                        Source, number, "character", $"{columns.Length} words are needed, {words.Length} stand here");
                if (characters.Exists(c => c["id"] == words[0]))
                    throw new SourceError(Source, number, "character", $"the character {words[0]} stands twice");
                var look = string.Join(' ', columns.Zip(words).Skip(2)
                    .Where(pair => !Manner.Columns.Contains(pair.First))
                    .Select(pair => pair.Second));
                if (characters.Find(c => c.Look == look) is { } twin)
                    throw new SourceError(Source, number, "figure", $"{words[0]} looks just like {twin["id"]}");
                characters.Add(new(
                    number, columns.Zip(words).ToDictionary(pair => pair.First, pair => pair.Second))
                { Look = look });
            }
        }
        return characters;
    }

    string? Look { get; init; }
}
