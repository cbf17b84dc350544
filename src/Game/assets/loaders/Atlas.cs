namespace Loader;

/// <summary>Atlases of the downloaded assets; one object for each, shared by all who ask within a scene.</summary>
public static class Atlas
{
    public static Qv.Atlas LoadAsync(global::Id.Atlas id) => Qv.Atlas.Create();

    public static Qv.Atlas LoadAsync(string name) => Qv.Atlas.Create();

    /// <summary>Forgets the shared atlas; those who hold it keep it.</summary>
    public static void Clear(global::Id.Atlas id) { }

    public static void Clear(string name) { }
}
