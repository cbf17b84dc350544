namespace Content.Ids;

/// <summary>Names and places of a layout's markers and layers, read from its source.</summary>
public sealed class LayoutNames
{
    /// <summary>Words that begin a line of their own; a layer with such a name has its place in front.</summary>
    static readonly string[] otherLines = ["ae", "last", "type", "fx", "@"];

    public List<(string Name, int Value)> Markers { get; } = [];
    public List<(string Name, int Value)> Layers { get; } = [];

    public static LayoutNames Read(Work work, string path)
    {
        var names = new LayoutNames();
        var next = 0;
        foreach (var (line, text) in work.Lines(path))
        {
            var end = (text + " ").IndexOf("# ", StringComparison.Ordinal);
            var words = (end < 0 ? text : text[..end]).Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length < 2 || otherLines.Contains(words[0]))
                continue;
            if (words[0] == "marker")
            {
                names.Markers.Add((Check(words[1]), names.Markers.Count));
                continue;
            }
            var numbered = int.TryParse(words[0], out var place);
            if (!numbered)
                place = next;
            next = Math.Max(next, place + 1);
            names.Layers.Add((Check(words[numbered ? 1 : 0]), place));

            string Check(string name) => CodeFile.IsName(name) ? name : throw new SourceError(path, line, "name", $"{name} is no name: use letters, digits and \"_\"");
        }
        names.Layers.Sort((a, b) => a.Value.CompareTo(b.Value));
        return names;
    }
}
