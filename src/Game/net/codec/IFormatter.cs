namespace MessagePack;

/// <summary>A codec whose record type is known only at run time.</summary>
public interface IFormatter
{
    int SerializeObject(ref byte[] bytes, int offset, object value, IResolver formatterResolver);

    object DeserializeObject(byte[] bytes, int offset, IResolver formatterResolver, out int readSize);
}
