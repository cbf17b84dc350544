namespace Preview;

/// <summary>The words of the command line.</summary>
public sealed class Request
{
    public readonly string Name;
    public readonly string? Marker, File;
    public readonly int Frame;
    public readonly bool Strip, Boxes, Window;

    /// <summary>Layers and what they show, for every layout that has them.</summary>
    public readonly List<(string Layer, string What)> Fills = [];

    public Request(string[] words)
    {
        Name = words[0];
        foreach (var word in words.Skip(1))
        {
            var at = word.IndexOf('=');
            if (word == "strip") Strip = true;
            else if (word == "boxes") Boxes = true;
            else if (word == "window") Window = true;
            else if (word.StartsWith("out=", StringComparison.Ordinal)) File = word[4..];
            else if (at > 0) Fills.Add((word[..at], word[(at + 1)..]));
            else if (int.TryParse(word, out var frame)) Frame = frame;
            else Marker = word;
        }
    }
}
