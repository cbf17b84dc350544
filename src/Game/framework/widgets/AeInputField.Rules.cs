namespace QvUtil;

// Which characters a text entry takes.
public partial class AeInputField
{
    /// <summary>Allowed kinds of characters, to be combined; none allows all.</summary>
    [Flags]
    public enum TextType
    {
        None = 0,
        Hiragana = 1,
        Katakana = 2,
        Alphabet = 4,
        Digit = 8,
        Kanji = 16,
        Symbol = 32,
    }

    static readonly (TextType Type, Func<char, bool> Allows)[] Kinds =
    [
        (TextType.Hiragana, IsHiragana),
        (TextType.Katakana, IsKatakana),
        (TextType.Alphabet, IsLetter),
        (TextType.Digit, IsDigit),
        (TextType.Kanji, IsKanji),
        (TextType.Symbol, char.IsSymbol),
    ];

    public static bool IsHiragana(char c) => c is >= '\u3041' and <= '\u30A0' or '\u30FC';

    public static bool IsKatakana(char c) =>
        c is >= '\u30A0' and <= '\u30FF' or >= '\u31F0' and <= '\u31FF' or >= '\u3099' and <= '\u309C';

    /// <summary>Latin, also full-width.</summary>
    public static bool IsLetter(char c) => char.IsAsciiLetter(c) || c is >= 'Ａ' and <= 'Ｚ' or >= 'ａ' and <= 'ｚ';

    /// <summary>Also full-width.</summary>
    public static bool IsDigit(char c) => char.IsAsciiDigit(c) || c is >= '０' and <= '９';

    public static bool IsKanji(char c) =>
        c is >= '\u4E00' and <= '\u9FCF' or >= '\uF900' and <= '\uFAFF' or >= '\u3400' and <= '\u4DBF';

    /// <summary>False for characters of two code units, such as emoji, which texts can't show.</summary>
    public static bool SurrogateCheck(string text) => !text.Any(char.IsSurrogate);

    public static bool TextTypeCheck(string text, TextType type) =>
        type == TextType.None || text.All(c => Kinds.Any(kind => (type & kind.Type) != 0 && kind.Allows(c)));

    /// <summary>A '#' would begin a colour where the text is shown; its full-width form does not.</summary>
    public static string ReplaceSymbol(string text) => text.Replace('#', '＃');
}
