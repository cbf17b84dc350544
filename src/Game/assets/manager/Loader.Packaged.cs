namespace Qvam;

// Assets that come with the game: by number at the place that the path tables name.
public sealed partial class Loader
{
    public static readonly string[]
        PathPkgAe = Paths<Id.PkgAe>(),
        PathPkgAtlas = Paths<Id.PkgAtlas>(),
        PathPkgBgm = Paths<Id.PkgBgm>(),
        PathPkgBytes = Paths<Id.PkgBytes>(),
        PathPkgPrefab = Paths<Id.PkgPrefab>(),
        PathPkgSe = Paths<Id.PkgSe>(),
        PathTexture = Paths<Id.Texture>();

    public static byte[]? Load(Id.PkgAe id) => Resource.Bytes.Load(GetPath(id));

    public static Bytes LoadAsync(Id.PkgAe id) => Resource.Bytes.Create(GetPath(id));

    public static string GetPath(Id.PkgAe id) => PathPkgAe[(int)id];

    public static int GetPkgAeCount() => PathPkgAe.Length;

    public static bool CheckInstalled(Id.PkgAe _) => true;

    public static byte[]? Load(Id.PkgAtlas id) => Resource.Bytes.Load(GetPath(id));

    public static Bytes LoadAsync(Id.PkgAtlas id) => Resource.Bytes.Create(GetPath(id));

    public static string GetPath(Id.PkgAtlas id) => PathPkgAtlas[(int)id];

    public static int GetPkgAtlasCount() => PathPkgAtlas.Length;

    public static bool CheckInstalled(Id.PkgAtlas _) => true;

    public static Engine.Clip? Load(Id.PkgBgm id) => Resource.AudioClip.Load(GetPath(id));

    public static AudioClip LoadAsync(Id.PkgBgm id) => Resource.AudioClip.Create(GetPath(id));

    public static string GetPath(Id.PkgBgm id) => PathPkgBgm[(int)id];

    public static int GetPkgBgmCount() => PathPkgBgm.Length;

    public static bool CheckInstalled(Id.PkgBgm _) => true;

    public static string? Load(Id.PkgBytes id) => Resource.Text.Load(GetPath(id));

    public static Text LoadAsync(Id.PkgBytes id) => Resource.Text.Create(GetPath(id));

    public static string GetPath(Id.PkgBytes id) => PathPkgBytes[(int)id];

    public static int GetPkgBytesCount() => PathPkgBytes.Length;

    public static bool CheckInstalled(Id.PkgBytes _) => true;

    public static Engine.Template? Load(Id.PkgPrefab id) => Resource.Prefab.Load(GetPath(id));

    public static Prefab LoadAsync(Id.PkgPrefab id) => Resource.Prefab.Create(GetPath(id));

    public static string GetPath(Id.PkgPrefab id) => PathPkgPrefab[(int)id];

    public static int GetPkgPrefabCount() => PathPkgPrefab.Length;

    public static bool CheckInstalled(Id.PkgPrefab _) => true;

    public static Engine.Clip? Load(Id.PkgSe id) => Resource.AudioClip.Load(GetPath(id));

    public static AudioClip LoadAsync(Id.PkgSe id) => Resource.AudioClip.Create(GetPath(id));

    public static string GetPath(Id.PkgSe id) => PathPkgSe[(int)id];

    public static int GetPkgSeCount() => PathPkgSe.Length;

    public static bool CheckInstalled(Id.PkgSe _) => true;

    public static Engine.Texture? Load(Id.Texture id) => Resource.Texture2D.Load(GetPath(id));

    public static Texture2D LoadAsync(Id.Texture id) => Resource.Texture2D.Create(GetPath(id));

    public static string GetPath(Id.Texture id) => PathTexture[(int)id];

    public static int GetTextureCount() => PathTexture.Length;

    public static bool CheckInstalled(Id.Texture _) => true;

    /// <summary>The folder is named like the group, the file like its member.</summary>
    static string[] Paths<T>() where T : struct, Enum =>
        [.. Enum.GetValues<T>().Select(id => $"{typeof(T).Name}/{id}")];
}
