using Engine;

namespace QvUtil;

/// <summary>Draws a text field while the player types: the text where its layer will show it, and the caret.</summary>
internal sealed class InputFieldView
{
    const float CaretWidth = 3, Rim = 8;

    readonly TextField field_;
    readonly Qv.AeLayer box_;
    readonly Qv.Text.Environment style_;
    readonly string placeholder_;
    readonly float x_, y_;
    readonly Qv.Mask mask_ = new();

    /// <summary>How far a long text is moved now.</summary>
    float shift_;

    public InputFieldView(TextField field, Qv.AeLayer box, Qv.AeLayerText? layer, int size, string placeholder)
    {
        field_ = field;
        box_ = box;
        placeholder_ = placeholder;
        (x_, y_) = layer != null && box.CheckHit(layer.X, layer.Y)
            ? (layer.X, layer.Y)
            : (box.X + box.W / 2, box.Y + box.H / 2);
        var like = layer?.Env;
        // '#' is a character here; where the text goes in the end it will be replaced.
        style_ = new(size > 0 ? size : like?.FontSize ?? (int)(box.H / 2), like?.Alignment ?? 1, like?.PivotX ?? 0,
            like?.PivotY ?? 0, false)
        { Font = like?.Font ?? Qv.Text.Font };
    }

    public void Disp(Qv.ColorEx color)
    {
        var text = field_.Shown;
        var caret = PlaceOf(field_.Caret + field_.Composition.Length);
        // A long text moves so that the caret stays in the box.
        shift_ = Math.Min(box_.X + box_.W - Rim - caret, 0) + Math.Max(box_.X + Rim - caret, 0);

        Qv.Graphic.SetLayer(Qv.Layer.FRONT);
        mask_.Start();
        mask_.Clear();
        mask_.Disp(Texture.White, box_.Pos, false);
        DispSelection(color);
        if (text.Length > 0) Qv.Text.Disp(text, x_ + shift_, y_, color, style_);
        else Qv.Text.Disp(placeholder_, x_, y_, color * Qv.ColorEx.Alpha(.4f), style_);
        DispComposition(color);
        mask_.End();
        if (Time.SinceStart % 1 < .6f)
            Qv.Fig.Square.Disp(caret + shift_, Middle, CaretWidth, style_.FontSize, color);
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    /// <summary>The place within the text that lies nearest to a point.</summary>
    public int Nearest(float x)
    {
        var place = 0;
        while (place < field_.Shown.Length && (PlaceOf(place) + PlaceOf(place + 1)) / 2 + shift_ < x) place++;
        return place;
    }

    float Middle => y_ - style_.FontSize * style_.PivotY / 2;

    /// <summary>Where a place within the text stands while the text is not moved.</summary>
    float PlaceOf(int place)
    {
        var text = field_.Shown;
        return x_ - Width(text) * (style_.PivotX + 1) / 2 + Width(text.AsSpan(0, Math.Min(place, text.Length)));
    }

    void DispSelection(Qv.ColorEx color)
    {
        var (from, to) = field_.Selection;
        if (from == to) return;
        var left = Math.Max(PlaceOf(from) + shift_, box_.X);
        var right = Math.Min(PlaceOf(to) + shift_, box_.X + box_.W);
        Qv.Fig.Square.Disp(
            (left + right) / 2, Middle, right - left, style_.FontSize + Rim, color * Qv.ColorEx.Alpha(.25f));
    }

    /// <summary>A line below what the input method composes, and a strong one below what it converts now.</summary>
    void DispComposition(Qv.ColorEx color)
    {
        const float Thin = 2, Strong = 6;
        var (from, to) = field_.Converted;
        Underline(0, field_.Composition.Length, Thin);
        Underline(from, to, Strong);

        void Underline(int first, int end, float height)
        {
            var left = PlaceOf(field_.Caret + first) + shift_;
            var width = PlaceOf(field_.Caret + end) + shift_ - left;
            if (width > 0)
                Qv.Fig.Square.Disp(left + width / 2, Middle - style_.FontSize / 2f - height / 2, width, height, color);
        }
    }

    float Width(ReadOnlySpan<char> text)
    {
        var width = 0f;
        foreach (var c in text)
        {
            style_.Font!.TryGet(c, style_.FontSize, out var glyph);
            width += glyph.Advance;
        }
        return width;
    }
}
