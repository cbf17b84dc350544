/*
 * Adapts a pair of cursor-moving delegates to the formatter interface, which deals in byte counts:
 * each call copies the offset into a local, lets the delegate advance it and returns the distance
 * moved.
 */
namespace MessagePack.Formatters;

/// <summary>Writes and reads a plain value.</summary>
public sealed class ValueFormatter<T>(ValueFormatter<T>.Writer write, ValueFormatter<T>.Reader read) : IFormatter<T>
{
    /// <summary>
    /// The array goes by ref so that a writer can put a larger one in its place.
    /// </summary>
    public delegate void Writer(ref byte[] bytes, ref int at, T value);

    public delegate T Reader(byte[] bytes, ref int at);

    public int Serialize(ref byte[] bytes, int offset, T value, IResolver formatterResolver)
    {
        var at = offset;
        write(ref bytes, ref at, value);
        // With offset 10 and a writer that leaves the cursor at 15, this returns 5.
        return at - offset;
    }

    public T Deserialize(byte[] bytes, int offset, IResolver formatterResolver, out int readSize)
    {
        var at = offset;
        var value = read(bytes, ref at);
        readSize = at - offset;
        return value;
    }
}
