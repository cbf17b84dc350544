using System.Collections.Concurrent;

namespace MessagePack.Resolvers;

/// <summary>
/// Knows the codecs that the build writes: those of every wire record, of their arrays and enumerations. Makes each
/// once.
/// </summary>
public sealed class GeneratedResolver : IResolver
{
    public static readonly GeneratedResolver Instance = new();

    readonly ConcurrentDictionary<Type, IFormatter?> formatters_ = new();

    public IFormatter<T>? GetFormatter<T>() => FormatterCache<T>.Formatter;

    /// <summary>The same codec for a type known only at run time.</summary>
    public IFormatter? Find(Type type) => formatters_.GetOrAdd(type, GeneratedResolverGetFormatterHelper.GetFormatter);

    static class FormatterCache<T>
    {
        public static readonly IFormatter<T>? Formatter = (IFormatter<T>?)Instance.Find(typeof(T));
    }
}
