using System.Text;
using System.Text.RegularExpressions;

/// <summary>
/// A page in the few elements that the game shows: headings, paragraphs, line breaks, pictures and links. Others are
/// passed over, their text stays.
/// </summary>
public sealed partial class WebPage
{
    public enum BlockKind
    {
        Title,
        Heading,
        Paragraph,
        Picture,
    }

    /// <summary>A part of a page. Links lie on ranges of its text; a picture has its address as text.</summary>
    public sealed record Block(BlockKind Kind, string Text, List<(int Start, int End, string Address)> Links);

    static readonly HashSet<string> unseen = ["head", "title"];

    readonly StringBuilder text = new();
    List<(int Start, int End, string Address)> links = [];
    BlockKind kind = BlockKind.Paragraph;
    (int Start, string Address) link;

    /// <summary>Name of the unseen element that is open, or null.</summary>
    string hidden;

    public WebPage(string html)
    {
        foreach (Match part in Parts().Matches(html))
            if (part.Groups["name"] is { Success: true } name)
                Take(name.Value.ToLowerInvariant(), part.Groups["close"].Length > 0, part.Value);
            else if (hidden == null && part.Groups["text"].Success)
                Add(global::System.Net.WebUtility.HtmlDecode(part.Value));
        End(BlockKind.Paragraph);
    }

    public List<Block> Blocks { get; } = [];

    /// <summary>Comments, scripts and styles are one part each; a lone "&lt;" is text.</summary>
    [GeneratedRegex(
        @"<!--.*?(-->|$)"
        + @"|<(?<raw>script|style)\b.*?(</\k<raw>\s*>|$)"
        + @"|<(?<close>/?)(?<name>[a-z][a-z0-9]*)[^>]*>|<[/!?][^>]*>|(?<text>[^<]+|<)",
        RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Parts();

    [GeneratedRegex("""\b(?:href|src)\s*=\s*(?:"([^"]*)"|'([^']*)')""", RegexOptions.IgnoreCase)]
    private static partial Regex Address();

    [GeneratedRegex(@"[ \t\r\n]+")]
    private static partial Regex Blanks();

    void Take(string name, bool close, string tag)
    {
        if (hidden != null || unseen.Contains(name))
        {
            hidden = !close ? hidden ?? name : hidden == name ? null : hidden;
            return;
        }
        switch (name)
        {
            case "h1": End(close ? BlockKind.Paragraph : BlockKind.Title); break;
            case "h2": End(close ? BlockKind.Paragraph : BlockKind.Heading); break;
            case "p": End(BlockKind.Paragraph); break;
            case "br": text.Append('\n'); break;
            case "a" when close: EndLink(); break;
            case "a": link = (text.Length, AddressIn(tag)); break;
            case "img":
                End(kind);
                if (AddressIn(tag) is { } address) Blocks.Add(new(BlockKind.Picture, address, []));
                break;
        }
    }

    static string AddressIn(string tag)
    {
        var found = Address().Match(tag);
        return found.Success
            ? global::System.Net.WebUtility.HtmlDecode(found.Groups[1].Value + found.Groups[2].Value)
            : null;
    }

    /// <summary>
    /// Blanks and line feeds of the source count as one blank, and as none at the beginning of a line.
    /// </summary>
    void Add(string words)
    {
        words = Blanks().Replace(words, " ");
        text.Append(text.Length == 0 || text[^1] is '\n' or ' ' ? words.TrimStart(' ') : words);
    }

    void EndLink()
    {
        if (link.Address != null && text.Length > link.Start) links.Add((link.Start, text.Length, link.Address));
        link = default;
    }

    void End(BlockKind next)
    {
        EndLink();
        var words = text.ToString().TrimEnd(' ', '\n');
        if (words.Length > 0) Blocks.Add(new(kind, words, links));
        text.Clear();
        links = [];
        kind = next;
    }
}
