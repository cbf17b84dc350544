namespace Loader;

/// <summary>Animations of the downloaded assets; each call makes a player of its own.</summary>
public static class AePlayer
{
    internal sealed class Request(Qv.AePlayer ae, Qv.Atlas[] atlases, Qvam.Bytes loader) : FileRequest(loader)
    {
        /// <summary>The names of sprites are looked up while the animation is read.</summary>
        protected override bool CanRead => Array.TrueForAll(atlases, static atlas => atlas.Ready);

        protected override bool Ready => ae.Ready;

        protected override string? Error => ae.Error;

        protected override void Read(byte[] bytes) => ae.SetDataAsync(bytes, atlases);

        protected override void Empty() => ae.SetData(new Formats.AnimationFile().Write(), atlases);
    }

    public static Qv.AePlayer LoadAsync(global::Id.Ae id, Qv.Atlas atlas) => LoadAsync(id, [atlas]);

    public static Qv.AePlayer LoadAsync(global::Id.Ae id, Qv.Atlas[] atlases)
    {
        var ae = Qv.AePlayer.Create();
        _ = new Request(ae, atlases, Qvam.Loader.LoadAsync(id));
        return ae;
    }

    public static Qv.AePlayer LoadAsync(string name, Qv.Atlas atlas) => LoadAsync(name, [atlas]);

    public static Qv.AePlayer LoadAsync(string name, Qv.Atlas[] atlases) =>
        LoadAsync((global::Id.Ae)Qvam.Loader.FindId(Qvam.Group.Ae, name), atlases);
}
