using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

/// <summary>
/// A page in the few elements that the game shows: headings, paragraphs, line breaks, pictures, links and the rows of
/// tables. Others are passed over, their text stays.
/// </summary>
public sealed partial class WebPage
{
    public enum BlockKind
    {
        Title,
        Heading,
        Paragraph,
        Picture,
        Row,
    }

    /// <summary>A part of a page. Links lie on ranges of its text; a picture has its address as text.</summary>
    public sealed record Block(BlockKind Kind, string Text, List<(int Start, int End, string Address)> Links)
    {
        /// <summary>Of a row: at least one.</summary>
        public List<Cell> Cells { get; init; } = [];
    }

    /// <summary>A cell of a table, with the address of its picture and its meter's value, if it has them.</summary>
    public sealed record Cell(bool IsHead, string Text = "", string? Picture = null, float? Share = null);

    static readonly HashSet<string> unseen_ = ["head", "title"];

    readonly StringBuilder text_ = new();
    List<(int Start, int End, string Address)> links_ = [];
    BlockKind kind_ = BlockKind.Paragraph;
    (int Start, string? Address) link_;

    /// <summary>Name of the unseen element that is open, or null.</summary>
    string? hidden_;

    /// <summary>The row that is being read, and its open cell or null.</summary>
    List<Cell> cells_ = [];

    Cell? cell_;

    public WebPage(string html)
    {
        foreach (Match part in Parts().Matches(html))
            if (part.Groups["name"] is { Success: true } name)
                Take(name.Value.ToLowerInvariant(), part.Groups["close"].Length > 0, part.Value);
            else if (hidden_ == null && part.Groups["text"].Success)
                Add(global::System.Net.WebUtility.HtmlDecode(part.Value));
        EndRow();
    }

    public List<Block> Blocks { get; } = [];

    /// <summary>The addresses of all pictures, each once.</summary>
    public IEnumerable<string> Pictures => Blocks
        .SelectMany(block => block.Kind == BlockKind.Picture ? [block.Text] : block.Cells.Select(one => one.Picture))
        .OfType<string>()
        .Distinct();

    /// <summary>Comments, scripts and styles are one part each; a lone "&lt;" is text.</summary>
    [GeneratedRegex(
        @"<!--.*?(-->|$)"
        + @"|<(?<raw>script|style)\b.*?(</\k<raw>\s*>|$)"
        + @"|<(?<close>/?)(?<name>[a-z][a-z0-9]*)[^>]*>|<[/!?][^>]*>|(?<text>[^<]+|<)",
        RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Parts();

    [GeneratedRegex("""\b(?:href|src|value)\s*=\s*(?:"([^"]*)"|'([^']*)')""", RegexOptions.IgnoreCase)]
    private static partial Regex Attribute();

    [GeneratedRegex(@"[ \t\r\n]+")]
    private static partial Regex Blanks();

    void Take(string name, bool close, string tag)
    {
        if (hidden_ != null || unseen_.Contains(name))
        {
            hidden_ = !close ? hidden_ ?? name : hidden_ == name ? null : hidden_;
            return;
        }
        switch (name)
        {
            case "table" or "tr": EndRow(); break;
            case "th" or "td":
                EndCell();
                if (!close) cell_ = new(IsHead: name == "th");
                break;
            case "img" when cell_ != null: cell_ = cell_ with { Picture = AttributeOf(tag) }; break;
            case "meter" when cell_ != null && !close: cell_ = cell_ with { Share = ShareOf(tag) }; break;
            case "h1" or "h2" or "p" when cell_ != null: break;
            case "h1": End(close ? BlockKind.Paragraph : BlockKind.Title); break;
            case "h2": End(close ? BlockKind.Paragraph : BlockKind.Heading); break;
            case "p": End(BlockKind.Paragraph); break;
            case "br": text_.Append('\n'); break;
            case "a" when close: EndLink(); break;
            case "a": link_ = (text_.Length, AttributeOf(tag)); break;
            case "img":
                End(kind_);
                if (AttributeOf(tag) is { } address) Blocks.Add(new(BlockKind.Picture, address, []));
                break;
        }
    }

    static float ShareOf(string tag) =>
        float.TryParse(AttributeOf(tag), CultureInfo.InvariantCulture, out var value) && value > 0
            ? Math.Min(value, 1)
            : 0;

    /// <summary>The one attribute that counts: the address of a link or a picture, the value of a meter.</summary>
    static string? AttributeOf(string tag)
    {
        var found = Attribute().Match(tag);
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
        text_.Append(text_.Length == 0 || text_[^1] is '\n' or ' ' ? words.TrimStart(' ') : words);
    }

    void EndLink()
    {
        if (link_.Address != null && text_.Length > link_.Start) links_.Add((link_.Start, text_.Length, link_.Address));
        link_ = default;
    }

    /// <summary>Text between cells becomes a paragraph above their row. Links in a cell are plain text.</summary>
    void EndCell()
    {
        if (cell_ != null)
        {
            cells_.Add(cell_ with { Text = text_.ToString().TrimEnd(' ', '\n') });
            text_.Clear();
            cell_ = null;
        }
        End(BlockKind.Paragraph);
    }

    void EndRow()
    {
        EndCell();
        if (cells_.Count > 0) Blocks.Add(new(BlockKind.Row, "", []) { Cells = cells_ });
        cells_ = [];
    }

    void End(BlockKind next)
    {
        EndLink();
        var words = text_.ToString().TrimEnd(' ', '\n');
        if (words.Length > 0) Blocks.Add(new(kind_, words, links_));
        text_.Clear();
        links_ = [];
        kind_ = next;
    }
}
