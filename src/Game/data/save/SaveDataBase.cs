using Engine;

/// <summary>The local save as texts by key, kept as one JSON text in the preferences.</summary>
public sealed class SaveDataBase
{
    const string BrokenKey = SaveLoad.SAVE_KEY + "_BROKEN";

    OrderedDictionary<string, string> mSaveDictionary = [];

    public SaveDataBase() => Load();

    /// <summary>The last load found a text that could not be read. It is kept aside.</summary>
    public bool Broken { get; private set; }

    /// <summary>Reads what is stored; without it everything stays as it is.</summary>
    public void Load()
    {
        Broken = false;
        var stored = Preferences.Get(SaveLoad.SAVE_KEY);
        if (string.IsNullOrEmpty(stored)) return;
        try
        {
            mSaveDictionary = new(RecordJson.Read<Serialization<string, string>>(stored).ToDictionary());
        }
        catch (InvalidDataException)
        {
            PutAside(stored);
        }
    }

    /// <summary>What the disk refuses is written with the next save.</summary>
    public void Save()
    {
        Preferences.Set(SaveLoad.SAVE_KEY, RecordJson.Write(new Serialization<string, string>(new(mSaveDictionary))));
        Storage.Try(Preferences.Flush);
    }

    void PutAside(string stored)
    {
        Log.Error("the local save can't be read; the game begins with a new one");
        Broken = true;
        mSaveDictionary = [];
        Preferences.Set(BrokenKey, stored);
        Preferences.Delete(SaveLoad.SAVE_KEY);
        Storage.Try(Preferences.Flush);
    }

    public void SetInt(string key, int value) => SetString(key, value.ToString());
    public void SetLong(string key, long value) => SetString(key, value.ToString());
    public void SetFloat(string key, float value) => SetString(key, value.ToString());
    public void SetString(string key, string value) => mSaveDictionary[Checked(key)] = value;
    public void SetClass<T>(string key, T value) => SetString(key, RecordJson.Write(value));
    public void SetList<T>(string key, List<T> value) => SetClass(key, new Serialization<T>(value));
    public void SetDictionary<TKey, TValue>(string key, Dictionary<TKey, TValue> value) where TKey : notnull =>
        SetClass(key, new Serialization<TKey, TValue>(value));

    /// <summary>
    /// All of these give <paramref name="value"/> when there is no such entry, or none that can be read.
    /// </summary>
    public int GetInt(string key, int value) => int.TryParse(GetJsonString(key), out var number) ? number : value;
    public long GetLong(string key, long value) => long.TryParse(GetJsonString(key), out var number) ? number : value;
    public float GetFloat(string key, float value) =>
        float.TryParse(GetJsonString(key), out var number) ? number : value;
    public string GetString(string key, string value) => GetJsonString(key) ?? value;
    public T GetClass<T>(string key, T value) where T : class => Read<T>(key) ?? value;
    public List<T> GetList<T>(string key, List<T> value) => Read<Serialization<T>>(key)?.ToList() ?? value;

    public Dictionary<TKey, TValue> GetDictionary<TKey, TValue>(string key, Dictionary<TKey, TValue> value)
        where TKey : notnull =>
        Read<Serialization<TKey, TValue>>(key)?.ToDictionary() ?? value;

    /// <summary>The entry as it is stored, or null.</summary>
    public string? GetJsonString(string key) => mSaveDictionary.GetValueOrDefault(Checked(key));

    /// <summary>In memory only.</summary>
    public void Clear() => mSaveDictionary.Clear();

    public void Remove(string key) => mSaveDictionary.Remove(Checked(key));
    public bool ContainsKey(string key) => mSaveDictionary.ContainsKey(key);
    public List<string> Keys => [.. mSaveDictionary.Keys];

    T? Read<T>(string key) where T : class
    {
        if (GetJsonString(key) is not { Length: > 0 } json) return null;
        try
        {
            return RecordJson.Read<T>(json);
        }
        catch (InvalidDataException)
        {
            Log.Error($"the entry {key} of the local save can't be read; it begins anew");
            return null;
        }
    }

    static string Checked(string key) => string.IsNullOrEmpty(key) ? throw new ArgumentException("invalid key!!") : key;
}
