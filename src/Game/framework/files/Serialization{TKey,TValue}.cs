using System.Text.Json.Serialization;

/// <summary>A dictionary as a JSON record of two lists of equal length, "keys" and "values".</summary>
public sealed class Serialization<TKey, TValue> : IJsonOnSerializing, IJsonOnDeserialized where TKey : notnull
{
    public List<TKey>? keys;
    public List<TValue>? values;
    internal Dictionary<TKey, TValue> target;

    public Serialization() { }

    public Serialization(Dictionary<TKey, TValue> target) => this.target = target;

    public Dictionary<TKey, TValue> ToDictionary() => target;

    public void OnBeforeSerialize()
    {
        keys = [.. target.Keys];
        values = [.. target.Values];
    }

    /// <summary>What is left over in the longer list is ignored; a key that stands twice fails.</summary>
    public void OnAfterDeserialize() =>
        target = (keys ?? []).Zip(values ?? []).ToDictionary(pair => pair.First, pair => pair.Second);

    void IJsonOnSerializing.OnSerializing() => OnBeforeSerialize();

    void IJsonOnDeserialized.OnDeserialized() => OnAfterDeserialize();
}
