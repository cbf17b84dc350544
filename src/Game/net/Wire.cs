using MessagePack;
using MessagePack.Resolvers;

namespace Network;

/// <summary>
/// Turns wire records into bytes and back. Knows nothing of the running game, so a server uses it as well, from any
/// thread.
/// </summary>
public static class Wire
{
    [ThreadStatic] static byte[]? buffer_;

    /// <summary>The record by its own type, whatever the variable's.</summary>
    public static byte[] Encode(object record)
    {
        buffer_ ??= new byte[1024];
        var size = Codec(record.GetType()).SerializeObject(ref buffer_, 0, record, ResolverChain.Instance);
        return buffer_.AsSpan(0, size).ToArray();
    }

    /// <summary>
    /// Reads the record at the start; bytes behind it don't matter. Throws <see cref="InvalidDataException"/> when
    /// there is none.
    /// </summary>
    public static T Decode<T>(byte[] bytes) =>
        ResolverChain.Instance.GetFormatter<T>()!.Deserialize(bytes, 0, ResolverChain.Instance, out _)!;

    /// <summary>The same for a type known only at run time.</summary>
    public static object Decode(Type type, byte[] bytes) =>
        Codec(type).DeserializeObject(bytes, 0, ResolverChain.Instance, out _);

    static IFormatter Codec(Type type) =>
        GeneratedResolver.Instance.Find(type) ?? throw new NotSupportedException($"{type} is no wire record.");
}
