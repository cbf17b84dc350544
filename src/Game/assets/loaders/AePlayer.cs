namespace Loader;

/// <summary>Animations of the downloaded assets. Not built yet: what it hands out never becomes ready.</summary>
public static class AePlayer
{
    public static Qv.AePlayer LoadAsync(Id.Ae id, Qv.Atlas atlas) => LoadAsync(id, [atlas]);

    public static Qv.AePlayer LoadAsync(Id.Ae id, Qv.Atlas[] atlases) => Qv.AePlayer.Create();
}
