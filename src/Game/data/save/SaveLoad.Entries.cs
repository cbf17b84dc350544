// Where each value of the save stands in the store, and what it is without an entry.
public static partial class SaveLoad
{
    static readonly Entry[] entries =
    [
        Text("ProjectName", static data => ref data.Project, static () => Qv.Define.PROJECT),
        Text("ResVer", static data => ref data.ResVer, static () => Qv.Define.RES_VERSION),
        Number("Language", static data => ref data.Language, 22),
        Value("PinchScale", static data => ref data.PinchScale, static (store, key) => store.GetFloat(key, 0.8f),
            static (store, key, value) => store.SetFloat(key, value)),
        Value("InfoTime", static data => ref data.InfoTime, static (store, key) => store.GetLong(key, 0),
            static (store, key, value) => store.SetLong(key, value)),
        List("BannerData", static data => ref data.BannerLog),
        List("SortData", static data => ref data.SortData),
        Number("BattleSpeed", static data => ref data.BattleSpeed, 1),
        Flag("BattleAuto", static data => ref data.BattleAuto, false),
        Number("LastFieldId", static data => ref data.LastFieldId, -1),
        Number("LastRegionId", static data => ref data.LastRegionId, -1),
        Number("LastDeckNo", static data => ref data.LastDeckNo, 0),
        Flag("RecommendLeaderChange", static data => ref data.RecommendLeaderChange, true),
        Flag("SelectRewardCheck", static data => ref data.SelectRewardCheck, false),
        Flag("TutorialFlag", static data => ref data.TutorialFlag, false),
        Value("Option", static data => ref data.Option, static (store, key) => store.GetClass(key, new OptionData()),
            static (store, key, value) => store.SetClass(key, value)),
    ];

    delegate ref T Field<T>(SaveData data);

    static Entry Value<T>(
        string key, Field<T> field, Func<SaveDataBase, string, T> read, Action<SaveDataBase, string, T> write) =>
        new((store, data) => field(data) = read(store, key), (store, data) => write(store, key, field(data)));

    static Entry Text(string key, Field<string> field, Func<string> start) =>
        Value(key, field, (store, key) => store.GetString(key, start()),
            static (store, key, value) => store.SetString(key, value));

    /// <summary>A whole number or an enumeration.</summary>
    static Entry Number<T>(string key, Field<T> field, int start) =>
        Value(key, field, (store, key) => (T)(object)store.GetInt(key, start),
            static (store, key, value) => store.SetInt(key, (int)(object)value));

    /// <summary>Only 1 is true.</summary>
    static Entry Flag(string key, Field<bool> field, bool start) =>
        Value(key, field, (store, key) => store.GetInt(key, start ? 1 : 0) == 1,
            static (store, key, value) => store.SetInt(key, value ? 1 : 0));

    static Entry List<T>(string key, Field<List<T>> field) =>
        Value(key, field, static (store, key) => store.GetList<T>(key, []),
            static (store, key, value) => store.SetList(key, value));

    sealed record Entry(Action<SaveDataBase, SaveData> Load, Action<SaveDataBase, SaveData> Save);
}
