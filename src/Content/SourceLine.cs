using System.Globalization;

namespace Content;

/// <summary>One line of a source, split at blanks, that can say what is wrong with it and where it stands.</summary>
public sealed class SourceLine
{
    public readonly string[] Words;
    readonly string path, text;
    readonly int number;

    public SourceLine(string path, int number, string text)
    {
        this.path = path;
        this.number = number;
        this.text = text.Trim();
        // "#" with a blank behind it begins a comment; "#e2583e" is a colour.
        Words = [.. text.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries).TakeWhile(word => word != "#")];
    }

    /// <summary>Its number in the file, from 1.</summary>
    public int Place => number;

    public SourceError Wrong(string kind, string why) => new(path, number, kind, $"{why}: {text}");

    public float Number(string word)
    {
        if (float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            && Math.Abs(number) < 1e6f)
            return number;
        throw Wrong("number", $"{word} is no number");
    }

    public int Whole(string word, int from = short.MinValue, int to = short.MaxValue) =>
        int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            && number >= from
            && number <= to
            ? number
            : throw Wrong("number", $"{word} is no whole number from {from} to {to}");

    /// <summary>Splits "350x80", "0..10" or "1>0" into its two numbers.</summary>
    public (float First, float Second) Pair(string word, string between)
    {
        var parts = word.Split(between);
        return parts.Length == 2
            ? (Number(parts[0]), Number(parts[1]))
            : throw Wrong("number", $"{word} is no pair like 1{between}2");
    }
}
