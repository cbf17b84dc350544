namespace Content.Figures;

/// <summary>One line of characters.txt: a word for each column.</summary>
public sealed class Character(int line, IReadOnlyDictionary<string, string> words)
{
    public const string Source = "content/chara/characters.txt";

    public int Line => line;
    public string this[string column] => words[column];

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
                var look = string.Join(' ', words[2..]);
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
