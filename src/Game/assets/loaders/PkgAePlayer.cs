namespace Loader;

/// <summary>Animations that come with the game; each call makes a player of its own.</summary>
public static class PkgAePlayer
{
    public static Qv.AePlayer Load(global::Id.PkgAe id, Qv.Atlas atlas) => Load(id, [atlas]);

    /// <summary>Ready at once, with atlases that are ready; not playing yet.</summary>
    public static Qv.AePlayer Load(global::Id.PkgAe id, Qv.Atlas[] atlases) =>
        Qv.AePlayer.Create(Qvam.Loader.GetPath(id), atlases, false);

    public static Qv.AePlayer LoadAsync(global::Id.PkgAe id, Qv.Atlas atlas) => LoadAsync(id, [atlas]);

    public static Qv.AePlayer LoadAsync(global::Id.PkgAe id, Qv.Atlas[] atlases)
    {
        var ae = Qv.AePlayer.Create();
        _ = new AePlayer.Request(ae, atlases, Qvam.Loader.LoadAsync(id));
        return ae;
    }
}
