/// <summary>Which downloaded banner pictures are stored, and whether they are up to date.</summary>
public static partial class BannerManager
{
    /// <summary>One stored picture: file name, the server folder of its version, and whether the file is current.</summary>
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
}
