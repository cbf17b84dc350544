using Engine;

namespace QvUtil;

/// <summary>Draws a text field while the player types: the text where its layer will show it, and the caret.</summary>
internal sealed class InputFieldView
{
    const float CaretWidth = 3, Rim = 8;

    readonly TextField field;
    readonly Qv.AeLayer box;
    readonly Qv.Text.Environment style;
    readonly string placeholder;
    readonly float x, y;
    readonly Qv.Mask mask = new();

    /// <summary>How far a long text is moved now.</summary>
    float shift;

    public InputFieldView(TextField field, Qv.AeLayer box, Qv.AeLayerText? layer, int size, string placeholder)
    {
        this.field = field;
        this.box = box;
        this.placeholder = placeholder;
        (x, y) = layer != null && box.CheckHit(layer.X, layer.Y)
            ? (layer.X, layer.Y)
            : (box.X + box.W / 2, box.Y + box.H / 2);
        var like = layer?.Env;
        // '#' is a character here; where the text goes in the end it will be replaced.
        style = new(size > 0 ? size : like?.FontSize ?? (int)(box.H / 2), like?.Alignment ?? 1, like?.PivotX ?? 0,
            like?.PivotY ?? 0, false)
        { Font = like?.Font ?? Qv.Text.Font };
    }

    public void Disp(Qv.ColorEx color)
    {
        var text = field.Shown;
        var caret = PlaceOf(field.Caret + field.Composition.Length);
        // A long text moves so that the caret stays in the box.
        shift = Math.Min(box.X + box.W - Rim - caret, 0) + Math.Max(box.X + Rim - caret, 0);

        Qv.Graphic.SetLayer(Qv.Layer.FRONT);
        mask.Start();
        mask.Clear();
        mask.Disp(Texture.White, box.Pos, false);
        DispSelection(color);
        if (text.Length > 0) Qv.Text.Disp(text, x + shift, y, color, style);
        else Qv.Text.Disp(placeholder, x, y, color * Qv.ColorEx.Alpha(.4f), style);
        mask.End();
        if (Time.SinceStart % 1 < .6f)
            Qv.Fig.Square.Disp(caret + shift, Middle, CaretWidth, style.FontSize, color);
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    /// <summary>The place within the text that lies nearest to a point.</summary>
    public int Nearest(float x)
    {
        var place = 0;
        while (place < field.Shown.Length && (PlaceOf(place) + PlaceOf(place + 1)) / 2 + shift < x) place++;
        return place;
    }

    float Middle => y - style.FontSize * style.PivotY / 2;

    /// <summary>Where a place within the text stands while the text is not moved.</summary>
    float PlaceOf(int place)
    {
        var text = field.Shown;
        return x - Width(text) * (style.PivotX + 1) / 2 + Width(text.AsSpan(0, Math.Min(place, text.Length)));
    }

    void DispSelection(Qv.ColorEx color)
    {
        var (from, to) = field.Selection;
        if (from == to) return;
        var left = Math.Max(PlaceOf(from) + shift, box.X);
        var right = Math.Min(PlaceOf(to) + shift, box.X + box.W);
        Qv.Fig.Square.Disp(
            (left + right) / 2, Middle, right - left, style.FontSize + Rim, color * Qv.ColorEx.Alpha(.25f));
    }

    float Width(ReadOnlySpan<char> text)
    {
        var width = 0f;
        foreach (var c in text)
        {
            style.Font.TryGet(c, style.FontSize, out var glyph);
            width += glyph.Advance;
        }
        return width;
    }
}
