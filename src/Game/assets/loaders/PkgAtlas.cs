namespace Loader;

/// <summary>Atlases that come with the game; each call makes one of its own.</summary>
public static class PkgAtlas
{
    /// <summary>Ready at once.</summary>
    public static Qv.Atlas Load(global::Id.PkgAtlas id) => Qv.Atlas.Create(Qvam.Loader.GetPath(id));

    public static Qv.Atlas LoadAsync(global::Id.PkgAtlas id)
    {
        var atlas = Qv.Atlas.Create();
        _ = new Atlas.Request(atlas, Qvam.Loader.LoadAsync(id));
        return atlas;
    }
}
