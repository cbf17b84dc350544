using System.Buffers.Binary;
using Content.Tables;

namespace Content.Scripts;

/// <summary>
/// Compiles one script. A line is a command with its operands, or a label "name:". The choices of ChoicesSet follow it
/// on lines of their own, written "caption > label".
/// </summary>
internal sealed class ScriptCompiler(Work work, string path)
{
    /// <summary>Marks the word that begins the block of choices; the other bits hold the block's length.</summary>
    const int Block = 1 << 30;

    readonly Dictionary<string, ScriptCommand> commands = ScriptCommands.Read(work);
    readonly TableSet tables = new(work);
    readonly Qv.BinaryBuilder file = new();
    readonly Dictionary<string, int> labels = [];
    readonly List<(int Place, string Label, int Line)> jumps = [];
    readonly List<(int Place, int Length)> blocks = [];
    int openBlock = -1;

    public byte[] Compile()
    {
        file.Add(1);
        file.Add(0);
        foreach (var (line, text) in work.Lines(path)
            .Select(line => (line.Number, line.Text.Trim()))
            .Where(line => line.Item2.Length > 0 && line.Item2[0] != '#'))
            if (openBlock >= 0 && text.Contains(" > "))
                AddChoice(line, text);
            else
            {
                CloseBlock();
                if (!text.EndsWith(':') || text.Contains(' '))
                    AddCommand(line, text);
                else if (!labels.TryAdd(text[..^1], file.Size))
                    throw Wrong(line, "label", $"{text[..^1]} stands here a second time");
            }
        CloseBlock();
        return Finish();
    }

    SourceError Wrong(int line, string name, string text) => new(path, line, name, text);

    void AddCommand(int line, string text)
    {
        var (name, rest) = Cut(text);
        if (!commands.TryGetValue(name, out var command))
            throw Wrong(line, "command", $"there is no command {name}");
        file.Add(command.Number);
        foreach (var operand in command.Operands)
        {
            if (operand.Of == "choices")
            {
                openBlock = file.Size;
                file.Add(0);
                continue;
            }
            if (rest.Length == 0)
                throw Wrong(line, "operand", $"{name} has {command.Operands.Length} operands");
            (var word, rest) = operand.Kind == ColumnKind.Text ? (rest, "") : Cut(rest);
            AddOperand(line, operand, word);
        }
        if (rest.Length > 0)
            throw Wrong(line, "operand", $"\"{rest}\" is too much");
    }

    /// <summary>The first word and what follows it.</summary>
    static (string First, string Others) Cut(string text) =>
        text.Split(' ', 2) is [var word, var rest] ? (word, rest.TrimStart()) : (text, "");

    void AddOperand(int line, Column operand, string word)
    {
        if (operand.Kind == ColumnKind.Text)
            file.Add((string)operand.Value(word)!);
        else if (operand.Of == "position")
            AddJump(line, word);
        else if (operand.Optional && word == "0")
            file.Add(0);
        else
            file.Add(tables.Value(operand, word, out var wrong) as int? ?? throw Wrong(line, "operand", wrong!));
    }

    void AddJump(int line, string label)
    {
        jumps.Add((file.Size, label, line));
        file.Add(0);
    }

    void AddChoice(int line, string text)
    {
        var at = text.LastIndexOf(" > ", StringComparison.Ordinal);
        file.Add(text[..at].Trim());
        AddJump(line, text[(at + 3)..].Trim());
    }

    void CloseBlock()
    {
        if (openBlock < 0)
            return;
        file.Add(0);
        blocks.Add((openBlock, file.Size - openBlock));
        openBlock = -1;
    }

    /// <summary>Labels may stand behind the jumps to them, so places are filled in last.</summary>
    byte[] Finish()
    {
        var bytes = file.GetArray();
        if (bytes.Length == 8)
            throw Wrong(1, "command", "a script has at least one command");
        foreach (var (place, label, line) in jumps)
            BinaryPrimitives.WriteInt32LittleEndian(
                bytes.AsSpan(place),
                labels.TryGetValue(label, out var target)
                    ? target
                    : throw Wrong(line, "label", $"there is no label {label}"));
        foreach (var (place, length) in blocks)
            BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(place), Block | length);
        return bytes;
    }
}
