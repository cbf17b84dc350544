/// <summary>Sort key, order and filter of every list of the player's things, kept in the local save.</summary>
public static partial class SortUtil
{
    /// <summary>The settings of one list.</summary>
    public struct SortData
    {
        public string Key;
        public eSortType SortType;
        public eOrderType OrderType;

        /// <summary>One bit for each chosen <see cref="eFilterType"/>; 0 = no filter.</summary>
        public int Filter;

        public void Reset()
        {
            SortType = eSortType.ID;
            OrderType = eOrderType.Descending;
            Filter = 0;
        }
    }

    public enum eSortType
    {
        ID,
        Rank,
        Level,
        Combat,
        Str,
        Vit,
        Tec,
        Men,
        Power,
        CoolTime,
        UseCount,
        Quantity,
        MaterialType,
        Rarity,
    }

    public enum eOrderType
    {
        Ascending,
        Descending,
    }

    /// <summary>Bit numbers of a filter.</summary>
    public enum eFilterType
    {
        RED,
        BLUE,
        GREEN,
        WHITE,
        BLACK,
        RARE1,
        RARE2,
        RARE3,
        RARE4,
        RARE5,
        Max,
    }

    static readonly List<string> keys_ = [];
    static readonly Dictionary<string, SortData> Dic = [];

    /// <summary>Takes the settings of the local save; a later one of the same key replaces an earlier one.</summary>
    public static void Load(List<SortData> data)
    {
        Dic.Clear();
        keys_.Clear();
        foreach (var one in data) Set(one);
    }

    /// <summary>All settings in the order in which they were added.</summary>
    public static List<SortData> Save() => keys_.ConvertAll(key => Dic[key]);

    static void Set(SortData data)
    {
        if (!Dic.ContainsKey(data.Key)) keys_.Add(data.Key);
        Dic[data.Key] = data;
    }
}
