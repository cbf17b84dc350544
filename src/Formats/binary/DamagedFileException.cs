namespace Formats;

/// <summary>
/// A file that is damaged, cut off or of another kind: names the file or its kind, and what is wrong.
/// </summary>
public sealed class DamagedFileException(string file, string reason, Exception? inner = null)
    : FormatException($"{file}: {reason}", inner)
{
    public string File { get; } = file;

    public string Reason { get; } = reason;

    /// <summary>
    /// Reads a whole file with one function; whatever it stumbles over, and bytes left over, become one named error.
    /// </summary>
    internal static T Read<T>(string file, byte[] bytes, Func<Qv.BinaryReader, T> read)
    {
        var reader = new Qv.BinaryReader(bytes ?? throw new DamagedFileException(file, "there are no bytes"));
        try
        {
            var result = read(reader);
            return reader.Left == 0
                ? result
                : throw new DamagedFileException(file, $"{reader.Left} bytes are left over at the end");
        }
        catch (Exception fault) when (fault is ArgumentException or InvalidDataException or IndexOutOfRangeException
            or OverflowException)
        {
            throw new DamagedFileException(file, fault.Message, fault);
        }
    }
}
