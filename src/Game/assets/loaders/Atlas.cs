namespace Loader;

/// <summary>Atlases of the downloaded assets; one object for each, shared by all who ask within a scene.</summary>
public static class Atlas
{
    internal sealed class Request(Qv.Atlas atlas, Qvam.Bytes loader) : FileRequest(loader)
    {
        /// <summary>One clear pixel, so that an icon that takes the first sprite finds one.</summary>
        static readonly byte[] clear_ = new Formats.AtlasFile
        {
            Width = 1,
            Height = 1,
            Pixels = new byte[4],
            Sprites = [new("", 1, 1, 0, 0, 1, 1, 0, 0, 1, 1)],
        }.Write();

        protected override bool Ready => atlas.Ready;

        protected override string? Error => atlas.Error;

        protected override void Read(byte[] bytes)
        {
            atlas.SetDataAsync(bytes);
            // Nobody asks for the bytes again while the atlas is shared.
            Source.Release();
        }

        protected override void Empty() => atlas.SetData(clear_);
    }

    static readonly Dictionary<int, Qv.Atlas> list_ = [];

    public static Qv.Atlas LoadAsync(global::Id.Atlas id)
    {
        if (list_.TryGetValue((int)id, out var atlas) && !atlas.Deleted) return atlas.Share();
        list_[(int)id] = atlas = Qv.Atlas.Create();
        _ = new Request(atlas, Qvam.Loader.LoadAsync(id));
        return atlas;
    }

    public static Qv.Atlas LoadAsync(string name) =>
        LoadAsync((global::Id.Atlas)Qvam.Loader.FindId(Qvam.Group.Atlas, name));

    /// <summary>Forgets the shared atlas; those who hold it keep it.</summary>
    public static void Clear(global::Id.Atlas id) => list_.Remove((int)id);

    public static void Clear(string name) => Clear((global::Id.Atlas)Qvam.Loader.GetAtlasId(name));

    internal static void ChangeScene() => list_.Clear();
}
