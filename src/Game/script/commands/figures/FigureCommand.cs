using EventScript;

namespace Script;

/// <summary>A command whose first two operands name a figure: character and skin.</summary>
public abstract class FigureCommand : CommandBase
{
    protected static string ReadName(Qv.BinaryReader reader) => Character.NameOf(reader.GetInt(), reader.GetInt());

    /// <summary>Null when the script holds no such figure. The other operands must be read all the same.</summary>
    protected static Character? ReadFigure(Qv.BinaryReader reader) => Character.Find(ReadName(reader));
}
