// Where each value of the save stands in the store, and what it is without an entry.
public static partial class SaveLoad
{
    static readonly Entry[] entries =
    [
        Text("ProjectName", static data => ref data.Project, static () => Qv.Define.PROJECT),
        Text("ResVer", static data => ref data.ResVer, static () => Qv.Define.RES_VERSION),
        Number("Language", static data => ref data.Language, 22),
        new("PinchScale", static (store, key, data) => data.PinchScale = store.GetFloat(key, 0.8f), static (store, key, data) => store.SetFloat(key, data.PinchScale)),
        new("InfoTime", static (store, key, data) => data.InfoTime = store.GetLong(key, 0), static (store, key, data) => store.SetLong(key, data.InfoTime)),
        List("BannerData", static data => ref data.BannerLog),
        List("SortData", static data => ref data.SortData),
        new("BattleSpeed", static (store, key, data) => data.BattleSpeed = (GameCalc.GameSpeed)store.GetInt(key, 1), static (store, key, data) => store.SetInt(key, (int)data.BattleSpeed)),
        Flag("BattleAuto", static data => ref data.BattleAuto, false),
        Number("LastFieldId", static data => ref data.LastFieldId, -1),
        Number("LastRegionId", static data => ref data.LastRegionId, -1),
        Number("LastDeckNo", static data => ref data.LastDeckNo, 0),
        Flag("RecommendLeaderChange", static data => ref data.RecommendLeaderChange, true),
        Flag("SelectRewardCheck", static data => ref data.SelectRewardCheck, false),
        Flag("TutorialFlag", static data => ref data.TutorialFlag, false),
        new("Option", static (store, key, data) => data.Option = store.GetClass(key, new OptionData()), static (store, key, data) => store.SetClass(key, data.Option)),
    ];

    delegate ref T Field<T>(SaveData data);

    static Entry Text(string key, Field<string> field, Func<string> start) => new(key,
        (store, key, data) => field(data) = store.GetString(key, start()), (store, key, data) => store.SetString(key, field(data)));

    static Entry Number(string key, Field<int> field, int start) => new(key,
        (store, key, data) => field(data) = store.GetInt(key, start), (store, key, data) => store.SetInt(key, field(data)));

    /// <summary>Only 1 is true.</summary>
    static Entry Flag(string key, Field<bool> field, bool start) => new(key,
        (store, key, data) => field(data) = store.GetInt(key, start ? 1 : 0) == 1, (store, key, data) => store.SetInt(key, field(data) ? 1 : 0));

    static Entry List<T>(string key, Field<List<T>> field) => new(key,
        (store, key, data) => field(data) = store.GetList<T>(key, []), (store, key, data) => store.SetList(key, field(data)));

    sealed class Entry(string key, Action<SaveDataBase, string, SaveData> load, Action<SaveDataBase, string, SaveData> save)
    {
        public void Load(SaveDataBase store, SaveData data) => load(store, key, data);

        public void Save(SaveDataBase store, SaveData data) => save(store, key, data);
    }
}
