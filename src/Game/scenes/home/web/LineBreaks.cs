/// <summary>
/// Where a text may go on in the next line: anywhere between Japanese characters, in other languages between words.
/// </summary>
public static class LineBreaks
{
    const string NeverFirst = "、。，．・：；？！）」』】〉》”’ー…～々ぁぃぅぇぉっゃゅょァィゥェォッャュョ,.:;?!)]}%";
    const string NeverLast = "（「『【〈《“‘([{";

    /// <summary>Starts of the lines of a text, which may have line feeds of its own.</summary>
    public static List<int> Of(string text, int font_size, float width)
    {
        var starts = new List<int> { 0 };
        Qv.Text.Font.Request(text, font_size);
        var x = 0f;
        var allowed = 0;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '\n')
            {
                starts.Add(i + 1);
                x = 0;
                allowed = i + 1;
                continue;
            }
            if (i > allowed && MayBreak(text[i - 1], text[i])) allowed = i;
            Qv.Text.Font.TryGet(text[i], font_size, out var glyph);
            x += glyph.Advance;
            if (x <= width || i == starts[^1]) continue;
            // A word that is longer than the line is cut.
            if (allowed <= starts[^1]) allowed = i;
            starts.Add(allowed);
            i = allowed - 1;
            x = 0;
        }
        return starts;
    }

    /// <summary>The text with a line feed where it has to go on in the next line.</summary>
    public static string Wrap(string text, int font_size, float width)
    {
        var starts = Of(text, font_size, width);
        starts.Add(text.Length);
        return string.Join(
            '\n', Enumerable.Range(0, starts.Count - 1).Select(i => text[starts[i]..starts[i + 1]].TrimEnd('\n', ' ')));
    }

    static bool MayBreak(char before, char after) =>
        after != ' '
        && (before == ' ' || !char.IsAscii(before) || !char.IsAscii(after))
        && !NeverFirst.Contains(after)
        && !NeverLast.Contains(before);
}
