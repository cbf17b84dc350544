namespace Engine;

/// <summary>
/// Takes typed text, with composition. It draws nothing: whoever opened it shows <see cref="Shown"/>.
/// </summary>
public sealed class TextField : UiElement, ITextTarget
{
    string before = "";
    int caret;

    public string Text { get; set; } = "";

    /// <summary>The part that the input method still composes, at the caret.</summary>
    public string Composition { get; private set; } = "";

    /// <summary>Place within <see cref="Text"/>.</summary>
    public int Caret { get => Math.Min(caret, Text.Length); set => caret = Math.Clamp(value, 0, Text.Length); }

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
        caret = Text.Length;
        TextInput.Begin(this);
    }

    /// <summary>Ends the entry; what is still being composed counts as typed.</summary>
    public void Deactivate()
    {
        if (!Active) return;
        if (Composition.Length > 0) Insert(Composition);
        End();
    }

    /// <summary>Without line breaks in a single line, and only as much as there is room for.</summary>
    public void Insert(string text)
    {
        Composition = "";
        text = MultiLine ? text.Replace("\r\n", "\n") : text.Replace("\r", "").Replace("\n", "");
        if (MaxLength > 0) text = text[..Math.Clamp(MaxLength - Text.Length, 0, text.Length)];
        // Half of a pair is no character.
        if (text.Length > 0 && char.IsHighSurrogate(text[^1])) text = text[..^1];
        Replace(Caret, 0, text);
    }

    void ITextTarget.Compose(string text, int caret) => Composition = text;

    void ITextTarget.Press(TextKey key)
    {
        switch (key)
        {
            case TextKey.Backspace: Replace(Caret - Step(-1), Step(-1), ""); break;
            case TextKey.Delete: Replace(Caret, Step(1), ""); break;
            case TextKey.Left: Caret -= Step(-1); break;
            case TextKey.Right: Caret += Step(1); break;
            case TextKey.Up: Caret = LineStart(Caret) == 0 ? 0 : LineStart(LineStart(Caret) - 1); break;
            case TextKey.Down: Caret = LineEnd(Caret) == Text.Length ? Text.Length : LineEnd(LineEnd(Caret) + 1); break;
            case TextKey.Home: Caret = LineStart(Caret); break;
            case TextKey.End: Caret = LineEnd(Caret); break;
            case TextKey.Enter when MultiLine: Insert("\n"); break;
            case TextKey.Enter: End(); break;
            case TextKey.Escape:
                Text = before;
                End();
                break;
        }
    }

    internal override void Click() => Activate();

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

    int LineStart(int place) => place == 0 ? 0 : Text.LastIndexOf('\n', place - 1) + 1;

    int LineEnd(int place) => Text.IndexOf('\n', place) is >= 0 and var end ? end : Text.Length;

    void Replace(int place, int count, string text)
    {
        if (count == 0 && text.Length == 0) return;
        Text = string.Concat(Text.AsSpan(0, place), text, Text.AsSpan(place + count));
        caret = place + text.Length;
        Changed?.Invoke(Text);
    }
}
