namespace Script;

/// <summary>
/// Checks a script before its first command runs, so that commands can trust their operands.
/// A file is a word that nobody reads, a counted table of labels that nobody reads either, and the commands.
/// </summary>
internal sealed class ScriptFile
{
    public sealed record Fault(int Offset, string Why);

    readonly Qv.BinaryReader reader_;
    readonly HashSet<int> commands_ = [];
    readonly List<(int Command, int Target)> jumps_ = [];

    /// <summary>The animations that the script shows in front, with their atlases.</summary>
    readonly List<(Id.Ae, Id.Atlas)> guests_ = [];

    /// <summary>Where the command that is being checked begins.</summary>
    int offset_;

    ScriptFile(Qv.BinaryReader reader) => reader_ = reader;

    /// <summary>The first fault. Without one the reader stands at the first command.</summary>
    public static Fault? Check(Qv.BinaryReader reader) => Check(reader, out _);

    /// <summary>Tells also which animations the script will show in front, so that they can be loaded before.</summary>
    public static Fault? Check(Qv.BinaryReader reader, out IReadOnlyList<(Id.Ae Layout, Id.Atlas Atlas)> guests)
    {
        var file = new ScriptFile(reader);
        guests = file.guests_;
        try
        {
            file.Read();
            return null;
        }
        catch (Exception fault) when (fault is InvalidDataException or ArgumentOutOfRangeException)
        {
            return new(file.offset_, fault.Message);
        }
    }

    /// <summary>The captions and positions of a block of choices. A marker without its bit stands for none.</summary>
    public static List<(string Caption, int Position)> ReadChoices(Qv.BinaryReader reader)
    {
        var choices = new List<(string, int)>();
        var start = reader.Pos;
        var marker = reader.GetInt();
        if ((marker & (int)ScriptCheck.BRACKET) == 0) return choices;

        var closingWord = start + (marker & (int)ScriptCheck.BRACKET_DATA) - sizeof(int);
        while (reader.Pos < closingWord) choices.Add((reader.GetString(), reader.GetInt()));
        if (reader.Pos != closingWord) throw new InvalidDataException("the choices do not end with their block");
        reader.GetInt();
        return choices;
    }

    void Read()
    {
        reader_.Pos = 0;
        reader_.GetInt();
        reader_.Take(reader_.GetCount(sizeof(int)) * sizeof(int));
        var first = reader_.Pos;

        do ReadCommand();
        while (reader_.Left > 0);

        foreach (var (command, target) in jumps_)
        {
            offset_ = command;

            // A jump to the end or beyond it ends the script.
            if (target < reader_.Size && !commands_.Contains(target))
                throw new InvalidDataException($"no command begins at {target}");
        }
        reader_.Pos = first;
    }

    void ReadCommand()
    {
        offset_ = reader_.Pos;
        commands_.Add(offset_);
        var index = reader_.GetInt();
        if (index is < 0 or >= (int)ScriptCommand.Length)
            throw new InvalidDataException($"there is no command {index}");
        if (index == (int)ScriptCommand.ScriptAePlay)
        {
            guests_.Add(((Id.Ae)reader_.GetInt(), (Id.Atlas)reader_.GetInt()));
            return;
        }

        foreach (var operand in CommandTable.Operands((ScriptCommand)index))
        {
            switch (operand)
            {
                case 'i':
                    reader_.GetInt();
                    break;
                case 't':
                    reader_.GetString();
                    break;
                case 'p':
                    jumps_.Add((offset_, reader_.GetInt()));
                    break;
                case 'c':
                    jumps_.AddRange(ReadChoices(reader_).Select(choice => (offset_, choice.Position)));
                    break;
            }
        }
    }
}
