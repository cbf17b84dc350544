using Content.Tables;

namespace Content.Scripts;

/// <summary>Reads content/script/commands.txt.</summary>
internal static class ScriptCommands
{
    public const string Source = "content/script/commands.txt";

    public static Dictionary<string, ScriptCommand> Read(Work work)
    {
        var commands = new Dictionary<string, ScriptCommand>();
        foreach (var (line, text) in work.Lines(Source).Where(line => line.Text.Length > 0 && line.Text[0] != '#'))
        {
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length < 2
                || !int.TryParse(words[0], out var number)
                || !commands.TryAdd(
                    words[1],
                    new(number, [.. words.Skip(2).Select((word, index) => Column.Parse("operand:" + word, index)!)])))
                throw new SourceError(
                    Source,
                    line,
                    "command",
                    $"NUMBER NAME OPERAND ... is expected, and each name once, not \"{text}\"");
        }
        return commands;
    }
}
