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
        float width = Width(text),
            before = Width(text.AsSpan(0, Math.Min(field.Caret + field.Composition.Length, text.Length)));
        var left = x - width * (style.PivotX + 1) / 2;
        // A long text moves so that the caret stays in the box.
        var shift = Math.Min(box.X + box.W - Rim - (left + before), 0) + Math.Max(box.X + Rim - (left + before), 0);

        Qv.Graphic.SetLayer(Qv.Layer.FRONT);
        mask.Start();
        mask.Clear();
        mask.Disp(Texture.White, box.Pos, false);
        if (text.Length > 0) Qv.Text.Disp(text, x + shift, y, color, style);
        else Qv.Text.Disp(placeholder, x, y, color * Qv.ColorEx.Alpha(.4f), style);
        mask.End();
        if (Time.SinceStart % 1 < .6f)
            Qv.Fig.Square.Disp(
                left + before + shift, y - style.FontSize * style.PivotY / 2, CaretWidth, style.FontSize, color);
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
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
