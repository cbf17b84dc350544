namespace Content.Templates;

/// <summary>The words of a line in an object template: options ("size=2x3"), flags ("loop") and plain words.</summary>
public sealed class PartOptions
{
    static readonly string[] Flags = ["loop", "face", "tint", "whole", "repeat"];

    readonly SourceLine line_;
    readonly Dictionary<string, string> options_ = [];

    public PartOptions(SourceLine line, IEnumerable<string> words)
    {
        line_ = line;
        var is_option = words.ToLookup(word => word.Contains('=') || Flags.Contains(word));
        foreach (var pair in is_option[true].Select(word => word.Split('=', 2))) options_[pair[0]] = pair[^1];
        Plain = [.. is_option[false]];
    }

    public string[] Plain { get; }

    public string Take(string name, string otherwise) => options_.Remove(name, out var value) ? value : otherwise;

    public float Number(string name, float otherwise) =>
        options_.Remove(name, out var value) ? line_.Number(value) : otherwise;

    public bool Flag(string name) => options_.Remove(name);

    /// <summary>An option that nobody has asked for is a mistake.</summary>
    public void CheckAllTaken()
    {
        if (options_.Count > 0) throw line_.Wrong("option", $"{line_.Words[0]} has no option {options_.Keys.First()}");
    }
}
