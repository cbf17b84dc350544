namespace MessagePack;

/// <summary>
/// Writes and reads the values of one type. Keeps nothing between calls, so one instance serves everybody.
/// </summary>
public interface IFormatter<T> : IFormatter
{
    /// <summary>
    /// Writes the value at the offset, enlarging the buffer as needed, and returns the number of bytes written.
    /// </summary>
    int Serialize(ref byte[] bytes, int offset, T value, IResolver formatterResolver);

    /// <summary>Reads one value; bytes behind it are not looked at.</summary>
    T? Deserialize(byte[] bytes, int offset, IResolver formatterResolver, out int readSize);

    int IFormatter.SerializeObject(ref byte[] bytes, int offset, object value, IResolver formatterResolver) =>
        Serialize(ref bytes, offset, (T)value, formatterResolver);

    object IFormatter.DeserializeObject(byte[] bytes, int offset, IResolver formatterResolver, out int readSize) =>
        Deserialize(bytes, offset, formatterResolver, out readSize)!;
}
