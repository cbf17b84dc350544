/*
 * Looks codecs up by exact type in a table that is filled once and only read afterwards;
 * ResolverChain turns to it for types that have no generated codec.
 */
using MessagePack.Formatters;

namespace MessagePack.Resolvers;

/// <summary>Knows the codecs of plain values and of arrays of them.</summary>
public sealed class ValueResolver : IResolver
{
    public static readonly ValueResolver Instance = new();

    /// <summary>
    /// Pack.Int also serves long, so the int entry uses a lambda to widen its value, which a method
    /// group can't do. Each formatter must match its key's type, or the cast in GetFormatter
    /// throws.
    /// </summary>
    static readonly Dictionary<Type, IFormatter> formatters_ = new()
    {
        [typeof(int)] = new ValueFormatter<int>(
            (ref bytes, ref at, value) => Pack.Int(ref bytes, ref at, value), Unpack.Int),
        [typeof(long)] = new ValueFormatter<long>(Pack.Int, Unpack.Long),
        [typeof(bool)] = new ValueFormatter<bool>(Pack.Bool, Unpack.Bool),
        [typeof(float)] = new ValueFormatter<float>(Pack.Float, Unpack.Float),
        [typeof(string)] = new ValueFormatter<string?>(Pack.String, Unpack.String),
        [typeof(int[])] = new ArrayFormatter<int>(),
        [typeof(long[])] = new ArrayFormatter<long>(),
    };

    /// <summary>
    /// A type outside the table yields null, not an exception.
    /// </summary>
    public IFormatter<T>? GetFormatter<T>() => (IFormatter<T>?)formatters_.GetValueOrDefault(typeof(T));
}
