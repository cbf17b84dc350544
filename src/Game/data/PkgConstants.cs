/// <summary>The numbers that come with the game and are needed before anything is downloaded.</summary>
public static class PkgConstants
{
    static int[] dic_;

    public static void Init() =>
        dic_ = [.. JsonHelper.FromResource<Items>("PkgBytes/PkgConstants").Select(row => row.value)];

    public static void OnDestroy() => dic_ = null!;

    /// <summary>The number of an <see cref="Id.PKG_CONSTANTS"/>; they count from 1.</summary>
    public static int Get(int id) => dic_[id - 1];

    public static int Get(Id.PKG_CONSTANTS id) => Get((int)id);

    /// <summary>A row of the file.</summary>
    public sealed class Items
    {
        public int value;
    }
}
