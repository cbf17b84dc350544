namespace Loader;

/// <summary>Animations of the downloaded assets; each call makes a player of its own.</summary>
public static class AePlayer
{
    public static Qv.AePlayer LoadAsync(global::Id.Ae id, Qv.Atlas atlas) => LoadAsync(id, [atlas]);

    public static Qv.AePlayer LoadAsync(global::Id.Ae id, Qv.Atlas[] atlases) => Qv.AePlayer.Create();

    public static Qv.AePlayer LoadAsync(string name, Qv.Atlas atlas) => LoadAsync(name, [atlas]);

    public static Qv.AePlayer LoadAsync(string name, Qv.Atlas[] atlases) => Qv.AePlayer.Create();
}
