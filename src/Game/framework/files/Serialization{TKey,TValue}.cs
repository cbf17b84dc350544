using System.Text.Json.Serialization;

/// <summary>A dictionary as a JSON record of two lists of equal length, "keys" and "values".</summary>
public sealed class Serialization<TKey, TValue> : IJsonOnSerializing, IJsonOnDeserialized where TKey : notnull
{
    public List<TKey> keys;
    public List<TValue> values;
    Dictionary<TKey, TValue> target_;

    public Serialization() { }

    public Serialization(Dictionary<TKey, TValue> target) => target_ = target;

    public Dictionary<TKey, TValue> ToDictionary() => target_;

    public void OnBeforeSerialize()
    {
        keys = [.. target_.Keys];
        values = [.. target_.Values];
    }

    /// <summary>What is left over in the longer list is ignored; a key that stands twice fails.</summary>
    public void OnAfterDeserialize() =>
        target_ = (keys ?? []).Zip(values ?? []).ToDictionary(pair => pair.First, pair => pair.Second);

    void IJsonOnSerializing.OnSerializing() => OnBeforeSerialize();

    void IJsonOnDeserialized.OnDeserialized() => OnAfterDeserialize();
}
