using Engine;

// The rows of tables. The first cell names its row; the others share the rest of the width evenly.
public sealed partial class WebPageLayout
{
    const uint Paper = 0xFFFDF6FF, Stripe = 0xF7EBD6FF, Sand = 0xECD3AEFF, Wood = 0xA8683FFF, White = 0xFFFFFFFF;
    const float Padding = 18, IconSize = 76, BarHeight = 14, TableGap = 18;
    const float TallRow = 88, LowRow = 64;

    /// <summary>The first column's share of the width, beside several others and beside a single one.</summary>
    const float NarrowNames = .28f, WideNames = .42f;

    /// <summary>Rows since the last head, or -1 outside a table.</summary>
    int rows_ = -1;

    void AddRow(List<WebPage.Cell> cells, IReadOnlyDictionary<string, Texture> pictures)
    {
        var isHead = cells[0].IsHead;
        if (rows_ < 0) Height += TableGap;
        rows_ = isHead ? 0 : Math.Max(rows_, 0) + 1;
        var height = isHead && cells.TrueForAll(cell => cell.Picture == null) ? LowRow : TallRow;
        var whole = width_ - 2 * Rim;
        Marks.Add(new(Rim, Height, whole, height, isHead ? Ai : rows_ % 2 == 0 ? Stripe : Paper));
        Marks.Add(new(Rim, Height + height - 2, whole, 2, isHead ? Gold : Sand));

        var first = cells.Count > 2 ? NarrowNames : WideNames;
        var x = Rim;
        for (var i = 0; i < cells.Count; i++)
        {
            var room = whole * (i == 0 ? first : (1 - first) / (cells.Count - 1));
            if (i > 0) Marks.Add(new(x, Height, 2, height - 2, Sand));
            if (cells[i].Share is { } share) AddMeter(cells[i].Text, share, x + Padding, room - 2 * Padding);
            else AddLabel(cells[i], pictures.GetValueOrDefault(cells[i].Picture ?? ""), x + Padding, height);
            x += room;
        }
        Height += height;
    }

    /// <summary>A name beside its picture; a second line is a remark in smaller letters.</summary>
    void AddLabel(WebPage.Cell cell, Texture? picture, float x, float height)
    {
        var middle = Height + height / 2;
        if (picture != null)
        {
            Pictures.Add(new(picture, x, middle - IconSize / 2, IconSize, IconSize));
            x += IconSize + 12;
        }
        var lines = cell.Text.Split('\n', 2);
        AddWords(lines[0], x, lines.Length > 1 ? middle - 16 : middle, 29, cell.IsHead ? White : Ink);
        if (lines.Length > 1) AddWords(lines[1], x, middle + 20, 23, cell.IsHead ? Gold : Wood);
    }

    /// <summary>A number over its bar.</summary>
    void AddMeter(string text, float share, float x, float room)
    {
        const int Size = 30;
        var barTop = Height + TallRow - Padding - BarHeight;
        AddWords(text, x, Height + 30, Size, Ink);
        Marks.Add(new(x, barTop, room, BarHeight, Sand));
        Marks.Add(new(x, barTop, room * share, BarHeight, Shu));
    }

    void AddWords(string text, float x, float middle, int size, uint color) =>
        Texts.Add(new(text, x, middle - size / 2f, Measure(text, size), size, color, new(size, 0, -1, 0, false), null));
}
