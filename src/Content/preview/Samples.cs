namespace Content.Preview;

/// <summary>
/// Stand-ins for the game's code, from content/preview.txt: a line names a layout, the indented lines below it a layer and what it shows.
/// "screen NAME LAYOUT ..." puts several layouts on top of each other.
/// </summary>
public sealed class Samples
{
    const string Source = "content/preview.txt";

    readonly Dictionary<string, List<(string Layer, string What)>> fills_ = [];
    readonly Dictionary<string, string[]> screens_ = [];

    public static Samples Read(Work work)
    {
        var samples = new Samples();
        List<(string, string)> fills = null;
        if (!work.Exists(Source)) return samples;
        foreach (var (number, line) in work.Lines(Source))
        {
            var words = line.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0 || words[0].StartsWith('#')) continue;
            if (line[0] == ' ') (fills ?? throw new SourceError(Source, number, "preview", "a layout's name comes first")).Add((words[0], words.ElementAtOrDefault(1) ?? ""));
            else if (words[0] == "screen" && words.Length == 2 && words[1].Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var name, .. var parts]) samples.screens_[name] = parts;
            else if (!samples.fills_.TryGetValue(words[0], out fills)) samples.fills_[words[0]] = fills = [];
        }
        return samples;
    }

    public IEnumerable<(string Layer, string What)> Of(string layout) => fills_.GetValueOrDefault(layout) ?? [];

    /// <summary>The layouts of a screen; a plain layout is a screen of its own.</summary>
    public string[] Screen(string name) => screens_.GetValueOrDefault(name) ?? [name];
}
