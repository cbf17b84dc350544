using System.Globalization;

namespace Qv;

/// <summary>Numbers in texts, as <see cref="StringMaker"/> writes and reads them.</summary>
static class NumberText
{
    /// <summary>Figures of a fraction, before and behind its point.</summary>
    const int Figures = 8;

    public static string Convert(char kind, object? value, int width, bool zero) => kind switch
    {
        'd' => Decimal(ToInt(value), width, zero),
        'x' =>
            Hex(value switch { float f => (uint)(long)f, double d => (uint)(long)d, _ => (uint)ToInt(value) }, width,
                zero),
        'f' => Fraction(value switch { float f => f, double d => (float)d, uint u => u, _ => ToInt(value) }),
        's' => value switch { string text => text, true => "true", false => "false", _ => "" },
        _ => "",
    };

    public static string Decimal(int v) => (v < 0 ? "" : " ") + v;

    public static string Decimal(int v, int width, bool zero)
    {
        if (width <= 0) return Decimal(v);
        var (text, at) = Fill(global::System.Math.Abs((long)v).ToString(CultureInfo.InvariantCulture), width, zero);
        if (v < 0) text[zero ? 0 : global::System.Math.Max(at - 1, 0)] = '-';
        return new(text);
    }

    public static string Hex(uint v) => $"0x{v:x}";

    public static string Hex(uint v, int width, bool zero)
    {
        if (width <= 0) return Hex(v);
        var (text, at) = Fill(v.ToString("x", CultureInfo.InvariantCulture), width + 2, zero);
        at = global::System.Math.Max(at - 1, 1);
        text[at - 1] = '0';
        text[at] = 'x';
        return new(text);
    }

    /// <summary>Eight figures, cut and not rounded.</summary>
    public static string Fraction(float v)
    {
        if (!float.IsFinite(v)) return float.IsNaN(v) ? " NAN      " : $"{(v < 0 ? '-' : ' ')}INF      ";
        double a = global::System.Math.Abs(v), whole = global::System.Math.Floor(a);
        var text = (v < 0 ? "-" : " ") + whole.ToString("F0", CultureInfo.InvariantCulture) + ".";
        var rest = a - whole;
        for (var left = Figures + 2 - text.Length; left > 0; left--)
        {
            rest *= 10;
            text += (char)('0' + (int)rest);
            rest -= (int)rest;
        }
        return text.EndsWith('.') ? text + "0" : text;
    }

    /// <summary>The number with which a text begins; 0 when there is none.</summary>
    public static double Parse(string text, bool fraction = false)
    {
        var end = text.StartsWith('-') ? 1 : 0;
        while (end < text.Length && char.IsAsciiDigit(text[end])) end++;
        if (fraction && end < text.Length && text[end] == '.')
            do end++;
            while (end < text.Length && char.IsAsciiDigit(text[end]));
        return double.TryParse(text.AsSpan(0, end), CultureInfo.InvariantCulture, out var v) ? v : 0;
    }

    /// <summary>0 for what is none.</summary>
    public static uint HexDigit(char ch) =>
        char.IsAsciiDigit(ch) ? (uint)ch - '0' : char.IsAsciiHexDigit(ch) ? (ch | 32u) - 'a' + 10 : 0;

    /// <summary>The last digits that fit, and where they begin.</summary>
    static (char[] Text, int At) Fill(string digits, int width, bool zero)
    {
        digits = digits[global::System.Math.Max(0, digits.Length - width)..];
        return (digits.PadLeft(width, zero ? '0' : ' ').ToCharArray(), width - digits.Length);
    }

    static int ToInt(object? value) => value switch
    {
        int i => i,
        uint u => (int)u,
        bool b => b ? 1 : 0,
        float f => (int)f,
        double d => (int)d,
        short s => s,
        ushort u => u,
        byte b => b,
        _ => 0,
    };
}
