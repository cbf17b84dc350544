using Engine;

/// <summary>A page set in lines for a width. Places count from its upper left corner, y downwards.</summary>
public sealed partial class WebPageLayout
{
    /// <summary>How a kind of text looks: size, colour, space above, and from line to line.</summary>
    readonly record struct Style(int Size, uint Color, float Above, float Line);

    /// <summary>Words of a line in one colour; the address is that of a link, or null.</summary>
    public sealed record Words(
        string Text,
        float X,
        float Y,
        float W,
        float H,
        Qv.ColorEx Color,
        Qv.Text.Environment Environment,
        string? Address);

    public sealed record Picture(Texture Texture, float X, float Y, float W, float H);

    /// <summary>A bar or line of plain colour.</summary>
    public sealed record Mark(float X, float Y, float W, float H, Qv.ColorEx Color);

    const uint Ink = 0x4A2B3AFF, Shu = 0xE2583EFF, Gold = 0xE8B04AFF, Ai = 0x35507EFF;
    const float Rim = 36, FirstGap = 20;

    static readonly Dictionary<WebPage.BlockKind, Style> styles_ = new()
    {
        [WebPage.BlockKind.Title] = new(46, Ink, 20, 60),
        [WebPage.BlockKind.Heading] = new(36, Shu, 40, 50),
        [WebPage.BlockKind.Paragraph] = new(30, Ink, 20, 46),
    };

    readonly float width_;

    /// <summary>A picture that is not in the list is left out.</summary>
    public WebPageLayout(WebPage page, IReadOnlyDictionary<string, Texture> pictures, float width)
    {
        width_ = width;
        foreach (var block in page.Blocks)
        {
            if (block.Kind == WebPage.BlockKind.Row)
            {
                AddRow(block.Cells, pictures);
                continue;
            }
            rows_ = -1;
            if (block.Kind != WebPage.BlockKind.Picture) Add(block);
            else if (pictures.TryGetValue(block.Text, out var texture)) Add(texture);
        }
        Height += Rim;
    }

    public float Height { get; private set; } = 16;

    public List<Words> Texts { get; } = [];
    public List<Picture> Pictures { get; } = [];
    public List<Mark> Marks { get; } = [];

    void Add(Texture texture)
    {
        var scale = Math.Min(1, (width_ - 2 * Rim) / texture.Width);
        var (w, h) = (texture.Width * scale, texture.Height * scale);
        Pictures.Add(new(texture, (width_ - w) / 2, Height + 24, w, h));
        Height += h + 24;
    }

    void Add(WebPage.Block block)
    {
        var style = styles_[block.Kind];
        var environment = new Qv.Text.Environment(style.Size, 0, -1, 0, false);
        var left = block.Kind == WebPage.BlockKind.Heading ? Rim + 26 : Rim;
        Height += Texts.Count == 0 ? Math.Min(style.Above, FirstGap) : style.Above;
        if (block.Kind == WebPage.BlockKind.Heading) Marks.Add(new(Rim, Height + 5, 10, style.Line - 10, Gold));
        var starts = LineBreaks.Of(block.Text, style.Size, width_ - left - Rim);
        for (var i = 0; i < starts.Count; i++)
        {
            AddLine(block, starts[i], i + 1 < starts.Count ? starts[i + 1] : block.Text.Length, left, style,
                environment);
            Height += style.Line;
        }
        if (block.Kind != WebPage.BlockKind.Title) return;
        Marks.Add(new(Rim, Height + 6, width_ - 2 * Rim, 4, Gold));
        Height += 10;
    }

    void AddLine(WebPage.Block block, int start, int end, float x, in Style style, Qv.Text.Environment environment)
    {
        while (start < end)
        {
            // Up to the next border of a link.
            var to = end;
            string? address = null;
            foreach (var link in block.Links)
                if (link.Start <= start && start < link.End)
                {
                    to = Math.Min(to, link.End);
                    address = link.Address;
                }
                else if (link.Start > start) to = Math.Min(to, link.Start);
            var text = block.Text[start..to].TrimEnd('\n');
            var words = new Words(
                text,
                x,
                Height,
                Measure(text, style.Size),
                style.Line,
                address == null ? style.Color : Ai,
                environment,
                address);
            Texts.Add(words);
            if (address != null) Marks.Add(new(x, Height + style.Line / 2 + style.Size * .55f, words.W, 3, Ai));
            x += words.W;
            start = to;
        }
    }

    static float Measure(string text, int size)
    {
        var width = 0f;
        foreach (var letter in text)
        {
            Qv.Text.Font.TryGet(letter, size, out var glyph);
            width += glyph.Advance;
        }
        return width;
    }
}
