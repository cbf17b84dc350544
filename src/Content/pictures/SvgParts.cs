using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Content.Pictures;

/// <summary>
/// What the drawings of a sheet share: its defs and borrowed ones. A drawing takes along only what it uses, so the rest
/// costs it nothing.
/// </summary>
public sealed partial class SvgParts
{
    readonly List<string> parts = [];

    /// <summary>Which part holds an id, be it the part's own or one within it.</summary>
    readonly Dictionary<string, int> places = [];

    /// <summary>Parts without an id, like style sheets, belong to every drawing.</summary>
    readonly List<int> always = [];

    public string Text => string.Concat(parts);

    /// <summary>Adds the defs of a sheet; the last one of a name counts.</summary>
    public void Add(XElement sheet)
    {
        foreach (var part in sheet.Elements().Where(element => element.Name.LocalName == "defs").Elements())
        {
            var ids = part.DescendantsAndSelf()
                .Select(element => element.Attribute("id")?.Value)
                .OfType<string>()
                .ToList();
            if (ids.Count == 0) always.Add(parts.Count);
            foreach (var id in ids) places[id] = parts.Count;
            parts.Add(SvgSheet.Text(part));
        }
    }

    public void Add(string id, string part)
    {
        places[id] = parts.Count;
        parts.Add(part);
    }

    /// <summary>The defs that a drawing needs, those that its parts need included.</summary>
    public string For(string drawing, Func<string, string> expand)
    {
        var found = new SortedDictionary<int, string>();
        var waiting = new Stack<string>([drawing]);
        void Take(int part)
        {
            if (found.ContainsKey(part)) return;
            waiting.Push(found[part] = expand(parts[part]));
        }
        always.ForEach(Take);
        while (waiting.TryPop(out var text))
            foreach (Match reference in Reference().Matches(text))
                if (places.TryGetValue(reference.Groups[1].Value, out var part)) Take(part);
        return found.Count == 0 ? "" : $"<defs>{string.Concat(found.Values)}</defs>";
    }

    [GeneratedRegex("""(?:href="|url\()#([^")]+)""")]
    private static partial Regex Reference();
}
