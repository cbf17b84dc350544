using System.Globalization;
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// Takes typed text, with composition. It draws nothing: whoever opened it shows <see cref="Shown"/>.
/// </summary>
public sealed class TextField : UiElement, ITextTarget
{
    string before = "";
    int caret, anchor;

    public string Text { get; set; } = "";

    /// <summary>The part that the input method still composes, at the caret.</summary>
    public string Composition { get; private set; } = "";

    /// <summary>The part of <see cref="Composition"/> that is being converted now; mostly none.</summary>
    public (int From, int To) Converted { get; private set; }

    /// <summary>Place within <see cref="Text"/>.</summary>
    public int Caret { get => Math.Min(caret, Text.Length); set => MoveTo(value, select: false); }

    /// <summary>The selected part of <see cref="Text"/>; empty when both are the same.</summary>
    public (int From, int To) Selection =>
        (Math.Min(Caret, Math.Min(anchor, Text.Length)), Math.Max(Caret, Math.Min(anchor, Text.Length)));

    /// <summary>A secret is not handed out.</summary>
    public string Selected => Secret ? "" : Text[Selection.From..Selection.To];

    /// <summary>The place within the text at a distance from the field's middle: whoever draws it knows.</summary>
    public Func<float, int>? PlaceAt { get; set; }

    /// <summary>
    /// Whether a press beside it, in device pixels, leaves the entry open; without it none does.
    /// </summary>
    public Func<float, float, bool>? Stays { get; set; }

    /// <summary>The Tab key has ended the last entry: the next field's turn.</summary>
    public bool Tabbed { get; private set; }

    /// <summary>Text with composition, dots instead of letters when <see cref="Secret"/>.</summary>
    public string Shown
    {
        get
        {
            var text = Composition.Length == 0 ? Text : Text.Insert(Caret, Composition);
            return Secret ? new string('●', text.Length) : text;
        }
    }

    public bool MultiLine, Secret;

    /// <summary>0 = any length.</summary>
    public int MaxLength;

    public bool Active { get; private set; }

    public event Action<string>? Changed;

    /// <summary>Enter, Escape (the text before editing is back) or a tap elsewhere.</summary>
    public event Action<string>? EditEnded;

    /// <summary>Takes the keyboard from the field that had it.</summary>
    public void Activate()
    {
        if (Active) return;
        (TextInput.Target as TextField)?.Deactivate();
        before = Text;
        Composition = "";
        Active = true;
        Tabbed = false;
        Caret = Text.Length;
        TextInput.Begin(this);
    }

    /// <summary>Ends the entry; what is still being composed counts as typed.</summary>
    public void Deactivate()
    {
        if (!Active) return;
        if (Composition.Length > 0) Insert(Composition);
        End();
    }

    /// <summary>
    /// In the place of what is selected; without line breaks in a single line, and only as much as there is room for.
    /// </summary>
    public void Insert(string text)
    {
        Composition = "";
        text = MultiLine ? text.Replace("\r\n", "\n") : text.Replace("\r", "").Replace("\n", "");
        text = WithoutMarks(text);
        var (from, to) = Selection;
        if (MaxLength > 0) text = text[..Math.Clamp(MaxLength - Text.Length + to - from, 0, text.Length)];
        // Half of a pair is no character.
        if (text.Length > 0 && char.IsHighSurrogate(text[^1])) text = text[..^1];
        Replace(from, to - from, text);
    }

    /// <summary>A copied code often brings a blank along, which would push its end out of the room there is.</summary>
    void ITextTarget.Paste(string text) => Insert(MultiLine ? text : WithoutMarks(text).Trim());

    /// <summary>A secret stays as it is.</summary>
    string WithoutMarks(string text) =>
        Secret ? text : string.Concat(text.EnumerateRunes().Where(static letter => !IsUnseen(letter)));

    /// <summary>
    /// A mark without a shape. Copied texts, emoji and rare forms of a kanji bring such along, and nobody could find and
    /// erase them.
    /// </summary>
    static bool IsUnseen(Rune letter) =>
        letter.Value is >= 0xFE00 and <= 0xFE0F or >= 0xE0100 and <= 0xE01EF
        || Rune.GetUnicodeCategory(letter) == UnicodeCategory.Format;

    void ITextTarget.Compose(string text, int from, int to)
    {
        if (text.Length > 0) Insert("");
        Composition = text;
        Converted = (from, to);
    }

    void ITextTarget.Press(TextKey key, bool select, bool far)
    {
        var (from, to) = Selection;
        var (left, right) = far ? (WordBefore(Caret), WordBehind(Caret)) : (Caret - Step(-1), Caret + Step(1));
        var selected = to > from;
        switch (key)
        {
            case TextKey.Backspace or TextKey.Delete when selected: Insert(""); break;
            case TextKey.Backspace: Replace(left, Caret - left, ""); break;
            case TextKey.Delete: Replace(Caret, right - Caret, ""); break;
            case TextKey.Left: MoveTo(selected && !select && !far ? from : left, select); break;
            case TextKey.Right: MoveTo(selected && !select && !far ? to : right, select); break;
            case TextKey.Up: MoveTo(LineStart(Caret) == 0 ? 0 : LineStart(LineStart(Caret) - 1), select); break;
            case TextKey.Down:
                MoveTo(LineEnd(Caret) == Text.Length ? Text.Length : LineEnd(LineEnd(Caret) + 1), select);
                break;
            case TextKey.Home: MoveTo(far ? 0 : LineStart(Caret), select); break;
            case TextKey.End: MoveTo(far ? Text.Length : LineEnd(Caret), select); break;
            case TextKey.SelectAll:
                Caret = 0;
                MoveTo(Text.Length, select: true);
                break;
            case TextKey.Tab:
                Tabbed = true;
                End();
                break;
            case TextKey.Enter when MultiLine: Insert("\n"); break;
            case TextKey.Enter: End(); break;
            case TextKey.Escape:
                Text = before;
                End();
                break;
        }
    }

    bool ITextTarget.Secret => Secret;

    internal override void Click() => Activate();

    internal override void Grip(Vector2 place) => Point(place, select: false);

    internal override void Hold(Vector2 place) => Point(place, select: true);

    protected internal override void OnDestroy()
    {
        Active = false;
        TextInput.End(this);
    }

    void End()
    {
        Active = false;
        Composition = "";
        TextInput.End(this);
        EditEnded?.Invoke(Text);
    }

    /// <summary>The caret follows the finger; what it passes is selected.</summary>
    void Point(Vector2 place, bool select)
    {
        if (Active && Composition.Length == 0 && PlaceAt != null) MoveTo(PlaceAt(place.X), select);
    }

    void MoveTo(int place, bool select)
    {
        caret = Math.Clamp(place, 0, Text.Length);
        // Not into a pair, which is one character.
        if (caret > 0 && caret < Text.Length && char.IsSurrogatePair(Text[caret - 1], Text[caret])) caret--;
        if (!select) anchor = caret;
    }

    /// <summary>Length of the character beside the caret: 0 at the end of the text, 2 for a pair.</summary>
    int Step(int direction)
    {
        var first = direction < 0 ? Caret - 1 : Caret;
        if (first < 0 || first >= Text.Length) return 0;
        var other = first + direction;
        return other >= 0
            && other < Text.Length
            && char.IsSurrogatePair(Text[Math.Min(first, other)], Text[Math.Max(first, other)])
            ? 2
            : 1;
    }

    /// <summary>Where the word begins that stands before the place.</summary>
    int WordBefore(int place)
    {
        while (place > 0 && KindAt(place - 1) == 0) place--;
        var kind = place > 0 ? KindAt(place - 1) : 0;
        while (place > 0 && KindAt(place - 1) == kind) place--;
        return place;
    }

    /// <summary>Where the next word begins.</summary>
    int WordBehind(int place)
    {
        var kind = place < Text.Length ? KindAt(place) : 0;
        while (place < Text.Length && KindAt(place) == kind) place++;
        while (place < Text.Length && KindAt(place) == 0) place++;
        return place;
    }

    /// <summary>
    /// Letters of one kind make a word, 0 are blanks. Japanese has none, but changes between three scripts.
    /// </summary>
    int KindAt(int place) => Text[place] switch
    {
        _ when Secret => 1,
        var letter when char.IsWhiteSpace(letter) => 0,
        >= '\u3040' and < '\u30a0' => 2,
        (>= '\u30a0' and < '\u3100') => 3,
        >= '\u3400' and < '\ua000' or '々' => 4,
        var letter when char.IsLetterOrDigit(letter) => 1,
        _ => 5,
    };

    int LineStart(int place) => place == 0 ? 0 : Text.LastIndexOf('\n', place - 1) + 1;

    int LineEnd(int place) => Text.IndexOf('\n', place) is >= 0 and var end ? end : Text.Length;

    void Replace(int place, int count, string text)
    {
        if (count == 0 && text.Length == 0) return;
        Text = string.Concat(Text.AsSpan(0, place), text, Text.AsSpan(place + count));
        Caret = place + text.Length;
        Changed?.Invoke(Text);
    }
}
