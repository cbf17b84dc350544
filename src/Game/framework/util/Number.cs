using System.Globalization;

namespace Utility;

/// <summary>Digits of numbers, and numbers from texts.</summary>
public static class Number
{
    /// <summary>Fills the array with the decimal digits, the last one first, and answers how many there were.</summary>
    public static int Analysis(int number, int[] digits)
    {
        var count = 0;
        for (var i = 0; i < digits.Length; i++, number /= 10)
        {
            digits[i] = global::System.Math.Max(number, 0) % 10;
            if (number > 0) count++;
        }
        return count;
    }

    /// <summary>In full-width digits, blanks in front.</summary>
    public static string ToFullPitch(int number, int width)
    {
        var digits = new int[width];
        var count = Analysis(number, digits);
        return string.Create(width, (digits, count), (text, from) =>
        {
            for (var i = 0; i < text.Length; i++)
                text[^(i + 1)] = i < from.count ? (char)('０' + from.digits[i]) : '　';
        });
    }

    /// <summary>0, with a line in the log, when the text is no number.</summary>
    public static long ToLong(string text)
    {
        try
        {
            return long.Parse(text, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or OverflowException or ArgumentNullException)
        {
            Engine.Log.Info($"Number.ToLong: string={text} error={error.Message}");
            return 0;
        }
    }

    public static long ToLong(string text, long max) => global::System.Math.Min(ToLong(text), max);

    public static long ToLong(string text, long min, long max) => global::System.Math.Clamp(ToLong(text), min, max);
}
