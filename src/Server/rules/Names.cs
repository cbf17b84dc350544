using System.Text;

namespace Server;

/// <summary>What players may call themselves, their teams and their buildings.</summary>
public static class Names
{
    static readonly string[] refused = ["運営", "公式", "管理人", "admin", "official", "死ね", "殺す", "fuck", "shit"];

    public static bool IsPlayer(string name) => IsName(name, Id.CONSTANTS.NAME_MAX);

    public static bool IsTeam(string name) => IsName(name, Id.CONSTANTS.DECK_NAME_MAX);

    static bool IsName(string name, Id.CONSTANTS longest) =>
        !string.IsNullOrWhiteSpace(name) && name.EnumerateRunes().Count() <= Rule.Constant(longest)
        && !name.EnumerateRunes().Any(letter => Rune.IsControl(letter) || letter == Rune.ReplacementChar)
        && !refused.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase));
}
