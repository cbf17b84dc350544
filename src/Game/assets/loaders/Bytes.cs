namespace Loader;

/// <summary>Scenario scripts of the downloaded assets.</summary>
public static class Bytes
{
    public static Qv.BinaryReader LoadAsync(global::Id.Bytes id) => new();

    public static Qv.BinaryReader LoadAsync(string name) => new();
}
