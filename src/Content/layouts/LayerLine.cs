using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Content.Layouts;

/// <summary>A layer's line, taken apart: place, name, kind, source, position and options.</summary>
public sealed class LayerLine
{
    public readonly SourceLine Line;

    /// <summary>-1 when the line gives no place.</summary>
    public readonly int Index = -1;
    public readonly string Name, Kind, Source;

    /// <summary>Middle of the box from the origin; z leads away from the viewer.</summary>
    public readonly Vector3 Position;

    readonly Dictionary<string, string> options = [];
    readonly HashSet<string> asked = [];

    public LayerLine(SourceLine line)
    {
        Line = line;
        var words = line.Words.AsSpan();
        if (words.Length > 0 && char.IsAsciiDigit(words[0][0]))
        {
            Index = line.Whole(words[0], 0);
            words = words[1..];
        }
        if (words.Length < 3) throw line.Wrong("layer", "a layer needs a name, a kind and a source");
        Name = words[0];
        Kind = words[1];
        Source = words[2];
        if (!Ids.CodeFile.IsName(Name)) throw line.Wrong("name", $"{Name} is no name: use letters, digits and \"_\"");
        var numbers = new List<float>();
        foreach (var word in words[3..])
        {
            var at = word.IndexOf('=');
            var (name, value) = at >= 0 ? (word[..at], word[(at + 1)..]) : (word, "yes");
            if (at < 0 && !char.IsAsciiLetter(word[0])) numbers.Add(line.Number(word));
            else if (!options.TryAdd(name, value)) throw line.Wrong("option", $"{name} is given twice");
        }
        if (numbers.Count is 1 or > 3) throw line.Wrong("number", "a position has two numbers, for some kinds three");
        if (numbers.Count == 3 && Kind is not ("sprite3" or "text3" or "dust3"))
            throw line.Wrong("number", $"{Kind} has no depth: its position has two numbers");
        numbers.AddRange([0, 0, 0]);
        Position = new(numbers[0], numbers[1], numbers[2]);
    }

    /// <summary>An option's value, or the default when the line does not give it.</summary>
    [return: NotNullIfNotNull(nameof(otherwise))]
    public string? Option(string name, string? otherwise = null)
    {
        asked.Add(name);
        return options.GetValueOrDefault(name) ?? otherwise;
    }

    public float Number(string name, float otherwise) => Option(name) is { } word ? Line.Number(word) : otherwise;

    /// <summary>Several numbers parted by a character; those left out are 0.</summary>
    public float[] Numbers(string name, string otherwise, char between, int count)
    {
        var parts = Option(name, otherwise).Split(between);
        if (parts.Length > count) throw Line.Wrong("number", $"{name} has at most {count} numbers");
        return [.. parts.Select(Line.Number), .. new float[count - parts.Length]];
    }

    /// <summary>The position in a list of words.</summary>
    public int Choice(string name, string otherwise, params string[] words)
    {
        var at = Array.IndexOf(words, Option(name, otherwise));
        return at >= 0 ? at : throw Line.Wrong("option", $"{name} is one of {string.Join(", ", words)}");
    }

    /// <summary>Refuses what no one has asked for.</summary>
    public void CheckOptions()
    {
        if (options.Keys.FirstOrDefault(name => !asked.Contains(name)) is { } unknown)
            throw Line.Wrong("option", $"{Kind} has no option {unknown}");
    }
}
