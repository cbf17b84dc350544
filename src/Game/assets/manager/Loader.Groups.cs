namespace Qvam;

// The same six questions for each group of downloaded assets.
public sealed partial class Loader
{
    public static Bytes LoadAsync(Id.Ae id) => AssetBundle.Bytes.Create(Group.Ae, (int)id);

    public static int GetAeId(string name) => GetItemId(Group.Ae, name);

    public static string? GetPath(Id.Ae id) => GetItemPath(Group.Ae, (int)id);

    public static int GetAeCount() => GetNumberCount(Group.Ae);

    public static bool CheckInstalled(Id.Ae id) => Installer.Check(Group.Ae, (int)id);

    public static IEnumerable<Item> GetAeItems() => GetItems(Group.Ae);

    public static Bytes LoadAsync(Id.Atlas id) => AssetBundle.Bytes.Create(Group.Atlas, (int)id);

    public static int GetAtlasId(string name) => GetItemId(Group.Atlas, name);

    public static string? GetPath(Id.Atlas id) => GetItemPath(Group.Atlas, (int)id);

    public static int GetAtlasCount() => GetNumberCount(Group.Atlas);

    public static bool CheckInstalled(Id.Atlas id) => Installer.Check(Group.Atlas, (int)id);

    public static IEnumerable<Item> GetAtlasItems() => GetItems(Group.Atlas);

    public static AudioClip LoadAsync(Id.Bgm id) => AssetBundle.AudioClip.Create(Group.Bgm, (int)id);

    public static int GetBgmId(string name) => GetItemId(Group.Bgm, name);

    public static string? GetPath(Id.Bgm id) => GetItemPath(Group.Bgm, (int)id);

    public static int GetBgmCount() => GetNumberCount(Group.Bgm);

    public static bool CheckInstalled(Id.Bgm id) => Installer.Check(Group.Bgm, (int)id);

    public static IEnumerable<Item> GetBgmItems() => GetItems(Group.Bgm);

    public static Bytes LoadAsync(Id.Bytes id) => AssetBundle.Bytes.Create(Group.Bytes, (int)id);

    public static int GetBytesId(string name) => GetItemId(Group.Bytes, name);

    public static string? GetPath(Id.Bytes id) => GetItemPath(Group.Bytes, (int)id);

    public static int GetBytesCount() => GetNumberCount(Group.Bytes);

    public static bool CheckInstalled(Id.Bytes id) => Installer.Check(Group.Bytes, (int)id);

    public static IEnumerable<Item> GetBytesItems() => GetItems(Group.Bytes);

    public static Prefab LoadAsync(Id.Prefab id) => AssetBundle.Prefab.Create(Group.Prefab, (int)id);

    public static int GetPrefabId(string name) => GetItemId(Group.Prefab, name);

    public static string? GetPath(Id.Prefab id) => GetItemPath(Group.Prefab, (int)id);

    public static int GetPrefabCount() => GetNumberCount(Group.Prefab);

    public static bool CheckInstalled(Id.Prefab id) => Installer.Check(Group.Prefab, (int)id);

    public static IEnumerable<Item> GetPrefabItems() => GetItems(Group.Prefab);

    public static AudioClip LoadAsync(Id.Se id) => AssetBundle.AudioClip.Create(Group.Se, (int)id);

    public static int GetSeId(string name) => GetItemId(Group.Se, name);

    public static string? GetPath(Id.Se id) => GetItemPath(Group.Se, (int)id);

    public static int GetSeCount() => GetNumberCount(Group.Se);

    public static bool CheckInstalled(Id.Se id) => Installer.Check(Group.Se, (int)id);

    public static IEnumerable<Item> GetSeItems() => GetItems(Group.Se);

    public static AudioClip LoadAsync(Id.Voice id) => AssetBundle.AudioClip.Create(Group.Voice, (int)id);

    public static int GetVoiceId(string name) => GetItemId(Group.Voice, name);

    public static string? GetPath(Id.Voice id) => GetItemPath(Group.Voice, (int)id);

    public static int GetVoiceCount() => GetNumberCount(Group.Voice);

    public static bool CheckInstalled(Id.Voice id) => Installer.Check(Group.Voice, (int)id);

    public static IEnumerable<Item> GetVoiceItems() => GetItems(Group.Voice);
}
