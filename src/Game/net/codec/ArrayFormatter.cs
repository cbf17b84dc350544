namespace MessagePack.Formatters;

/// <summary>Writes and reads an array, each element through its own codec; a null array is nil.</summary>
public sealed class ArrayFormatter<T> : IFormatter<T[]>
{
    public int Serialize(ref byte[] bytes, int offset, T[]? value, IResolver formatterResolver)
    {
        var at = offset;
        if (value == null)
        {
            Pack.Nil(ref bytes, ref at);
            return at - offset;
        }
        Pack.ArrayHeader(ref bytes, ref at, value.Length);
        var formatter = formatterResolver.Require<T>();
        foreach (var element in value) at += formatter.Serialize(ref bytes, at, element, formatterResolver);
        return at - offset;
    }

    public T[]? Deserialize(byte[] bytes, int offset, IResolver formatterResolver, out int readSize)
    {
        var at = offset;
        T[]? value = null;
        if (!Unpack.Nil(bytes, ref at))
        {
            value = new T[Unpack.ArrayHeader(bytes, ref at)];
            var formatter = formatterResolver.Require<T>();
            for (var i = 0; i < value.Length; i++)
            {
                value[i] = formatter.Deserialize(bytes, at, formatterResolver, out var size)!;
                at += size;
            }
        }
        readSize = at - offset;
        return value;
    }
}
