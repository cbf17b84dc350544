namespace MessagePack.Resolvers;

/// <summary>Asks the generated codecs first, then those of plain values, and keeps what it finds.</summary>
public sealed class ResolverChain : IResolver
{
    public static readonly ResolverChain Instance = new();

    public IFormatter<T>? GetFormatter<T>() => FormatterCache<T>.Formatter;

    static class FormatterCache<T>
    {
        public static readonly IFormatter<T>? Formatter =
            GeneratedResolver.Instance.GetFormatter<T>() ?? ValueResolver.Instance.GetFormatter<T>();
    }
}
