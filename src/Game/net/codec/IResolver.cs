namespace MessagePack;

/// <summary>Finds the codec of a type.</summary>
public interface IResolver
{
    /// <summary>Null for a type that it doesn't know.</summary>
    IFormatter<T>? GetFormatter<T>();

    /// <summary>The codec of a type that must have one.</summary>
    IFormatter<T> Require<T>() => GetFormatter<T>() ?? throw new NotSupportedException($"{typeof(T)} has no codec.");
}
