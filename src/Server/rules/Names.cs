using System.Globalization;
using System.Text;

namespace Server;

/// <summary>What players may call themselves, their teams and their buildings.</summary>
public static class Names
{
    static readonly string[] refused = ["運営", "公式", "管理人", "admin", "official", "死ね", "殺す", "fuck", "shit"];

    /// <summary>Letters by their class, but drawn as a space.</summary>
    const string blanks = "\u115F\u1160\u2800\u3164\uFFA0";

    /// <summary>They turn the text around, also that which follows the name.</summary>
    const string directions = "\u202A\u202B\u202C\u202D\u202E\u2066\u2067\u2068\u2069";

    public static bool IsPlayer(string? name) => IsName(name, Id.CONSTANTS.NAME_MAX);

    public static bool IsTeam(string? name) => IsName(name, Id.CONSTANTS.DECK_NAME_MAX);

    static bool IsName(string? name, Id.CONSTANTS longest) =>
        name != null && name.EnumerateRunes().Any(IsVisible)
        && name.EnumerateRunes().Count() <= Rule.Constant(longest)
        && !name.EnumerateRunes().Any(letter => Rune.IsControl(letter) || letter == Rune.ReplacementChar)
        && !name.Any(letter => directions.Contains(letter))
        && !refused.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase));

    /// <summary>Joiners and marks are fine beside other letters, such as in emoji, but show nothing alone.</summary>
    static bool IsVisible(Rune letter) =>
        !Rune.IsWhiteSpace(letter)
        && Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Format or UnicodeCategory.NonSpacingMark)
        && !(letter.IsBmp && blanks.Contains((char)letter.Value));
}
