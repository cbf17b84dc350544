/// <summary>Which downloaded banner pictures are stored, and whether they are up to date.</summary>
public static class BannerManager
{
    /// <summary>
    /// One stored picture: file name, the server folder of its version, and whether the file is current.
    /// </summary>
    public struct BannerData
    {
        public string Name;
        public string CommitId;
        public bool IsLatest;
    }

    static readonly Dictionary<string, BannerData> dic_ = [];
    static readonly List<BannerData> temp_ = [];

    public static void Load(List<BannerData> dic)
    {
        dic_.Clear();
        foreach (var one in dic) dic_[one.Name] = one;
    }

    public static List<BannerData> Save()
    {
        temp_.Clear();
        temp_.AddRange(dic_.Values);
        return temp_;
    }

    /// <summary>
    /// A banner is wanted in this version. The stored file stays current only when it is of the same one.
    /// </summary>
    public static void Update(string name, string commit) =>
        dic_[name] = new()
        {
            Name = name,
            CommitId = commit,
            IsLatest = dic_.TryGetValue(name, out var known)
                && known.IsLatest
                && known.CommitId == commit
                && IsExist(name),
        };

    public static bool IsLatest(string name) => dic_[name].IsLatest;

    public static void SetLatest(string name, bool latest = true) => dic_[name] = dic_[name] with { IsLatest = latest };

    public static BannerData GetData(string key) => dic_[key];

    public static bool IsExist(string file) => File.Exists(PathOf(file));

    /// <summary>Where the picture is stored; null for a name that is no plain file name.</summary>
    internal static string? PathOf(string file) =>
        string.IsNullOrEmpty(file) || file.AsSpan().IndexOfAny("/\\:\0") >= 0 || file.Trim('.').Length == 0
            ? null
            : $"{Qvam.Loader.StoragePath}Banner/{file}";
}
