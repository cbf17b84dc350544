/// <summary>
/// What the game remembers on this machine: settings, sort choices, where the player was last. Nothing of the holdings.
/// </summary>
public static partial class SaveLoad
{
    public const string SAVE_KEY = "SAVE_KEY";

    static SaveDataBase? mSaveDataBase;

    /// <summary>Change it directly; <see cref="Save"/> makes the change last.</summary>
    public static SaveData Data { get; set; }

    /// <summary>Loading and saving are over when they return.</summary>
    public static bool IsBusy => false;

    /// <summary>The last load found a save that could not be read, and began anew.</summary>
    public static bool IsBroken => mSaveDataBase?.Broken == true;

    public static void Load()
    {
        Data ??= new();
        if (mSaveDataBase == null) mSaveDataBase = new();
        else mSaveDataBase.Load();
        foreach (var entry in entries_) entry.Load(mSaveDataBase, Data);
        BannerManager.Load(Data.BannerLog);
        SortUtil.Load(Data.SortData);
        GameCalc.Speed = Data.BattleSpeed;
        if (Sound.System.Active) Data.Option.SetVolumes();
    }

    public static void Save()
    {
        Data ??= new();
        mSaveDataBase ??= new();
        Data.BannerLog = BannerManager.Save();
        Data.SortData = SortUtil.Save();
        foreach (var entry in entries_) entry.Save(mSaveDataBase, Data);
        mSaveDataBase.Save();
    }

    /// <summary>In memory only.</summary>
    public static void Clear() => (mSaveDataBase ??= new()).Clear();
}
