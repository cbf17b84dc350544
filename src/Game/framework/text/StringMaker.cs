using System.Text;

namespace Qv;

/// <summary>
/// A text that can be changed: appending, a small formatter, and reading word by word or line by line.
/// </summary>
public sealed class StringMaker
{
    readonly StringBuilder str_;

    public StringMaker() => str_ = new();

    public StringMaker(int capacity) => str_ = new(capacity);

    public StringMaker(string text) => str_ = new(text);

    public StringMaker(string text, int capacity) => str_ = new(text, capacity);

    public char this[int index] { get => str_[index]; set => str_[index] = value; }

    /// <summary>A longer text is filled up with NUL characters.</summary>
    public int Length { get => str_.Length; set => str_.Length = value; }

    public static explicit operator string(StringMaker text) => text.ToString();

    public static explicit operator StringBuilder(StringMaker text) => text.str_;

    public override string ToString() => str_.ToString();

    public void Set(string text) => str_.Clear().Append(text);

    public void Add(string text) => str_.Append(text);

    public void Add(char ch) => str_.Append(ch);

    public void Add(int position, string text) => str_.Insert(position, text);

    public void Clear(int length = 0) => str_.Length = length;

    public bool Equals(StringMaker? other) => other != null && str_.Equals(other.str_);

    public bool Equals(string? other) => other != null && str_.Equals(other);

    /// <summary>
    /// Each % takes the next argument: d a whole number, x a hexadecimal one, f a fraction, s a text or truth value.
    /// Digits before the letter are a width, filled with zeros when they begin with 0.
    /// </summary>
    public void Format(string pattern, params object?[] arguments)
    {
        str_.Clear();
        var next = 0;
        for (var i = 0; i < pattern.Length; i++)
        {
            if (pattern[i] != '%')
            {
                str_.Append(pattern[i]);
                continue;
            }
            var value = next < arguments.Length ? arguments[next++] : null;
            var start = ++i;
            var width = 0;
            for (; i < pattern.Length && char.IsAsciiDigit(pattern[i]); i++) width = width * 10 + pattern[i] - '0';
            if (i < pattern.Length) str_.Append(NumberText.Convert(pattern[i], value, width, pattern[start] == '0'));
        }
    }

    /// <summary>The number with its sign, or a space, in front.</summary>
    public void Change(int v) => Set(NumberText.Decimal(v));

    /// <summary>The number at the right end of so many characters; higher digits are cut off.</summary>
    public void Change(int v, int width, bool zero) => Set(NumberText.Decimal(v, width, zero));

    public void Change(float v) => Set(NumberText.Fraction(v));

    /// <summary>Hexadecimal with "0x".</summary>
    public void ChangeX(uint v) => Set(NumberText.Hex(v));

    /// <summary>Hexadecimal at the right end of so many characters and two for "0x".</summary>
    public void ChangeX(uint v, int width, bool zero) => Set(NumberText.Hex(v, width, zero));

    /// <summary>Replaces every <paramref name="a"/>.</summary>
    public void Change(string a, string b)
    {
        if (!string.IsNullOrEmpty(a)) str_.Replace(a, b);
    }

    /// <summary>The whole number at the start of the text.</summary>
    public int Change() => (int)NumberText.Parse(ToString());

    /// <summary>The fraction at the start of the text.</summary>
    public float ChangeF() => (float)NumberText.Parse(ToString(), true);

    /// <summary>The hexadecimal number at the start of the text, with or without "0x".</summary>
    public uint ChangeX()
    {
        var text = ToString();
        var v = 0u;
        foreach (var ch in text.Length > 2 && text.StartsWith("0x", StringComparison.Ordinal) ? text[2..] : text)
        {
            if (!char.IsAsciiHexDigit(ch)) break;
            v = v << 4 | NumberText.HexDigit(ch);
        }
        return v;
    }

    /// <summary>The first word; it stays in the text.</summary>
    public string Word() => ToString()[..End(0, true)];

    /// <summary>Removes the first word and the blanks behind it.</summary>
    public void Next() => str_.Remove(0, End(End(0, true), false));

    /// <summary>Takes the first line out of the text, with its line feed.</summary>
    public string Line()
    {
        var text = ToString();
        var line = text[..(text.IndexOf('\n') is var at and >= 0 ? at + 1 : text.Length)];
        str_.Remove(0, line.Length);
        return line;
    }

    /// <summary>Where the run of letters, or of blanks, ends that begins here.</summary>
    int End(int at, bool letters)
    {
        while (at < str_.Length && str_[at] > ' ' == letters) at++;
        return at;
    }
}
