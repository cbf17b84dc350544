/// <summary>A master table: its rows by id, in the order of the file.</summary>
public abstract class MasterBase<T> : IMasterBase where T : class, IMasterItem
{
    T[]? rows_;
    T[]? byId_;
    Dictionary<int, T>? dic_;

    /// <summary>The rows as read from the file; there only while the master data loads.</summary>
    protected abstract T[]? Master { get; }

    public virtual int Count => Rows.Length;

    public virtual T this[int id] =>
        Store.TryGetValue(id, out var row) ? row : throw new KeyNotFoundException($"{GetType().Name} has no row {id}");

    public virtual bool ContainsKey(int id) => Store.ContainsKey(id);

    /// <summary>Null when the table has no such row.</summary>
    public T? Find(int id) => Store.GetValueOrDefault(id);

    public virtual IEnumerable<int> Keys => Rows.Select(row => row.MasterId);

    public virtual T[] Values => Rows;

    public virtual void Create()
    {
        var table = GetType().Name;
        rows_ = Master ?? throw new InvalidDataException($"{table}: the file has no such table");
        dic_ = new Dictionary<int, T>(rows_.Length);
        foreach (var row in rows_)
            if (!dic_.TryAdd(row.MasterId, row))
                throw new InvalidDataException($"{table}: id {row.MasterId} is there twice");
        byId_ = [.. rows_.OrderBy(row => row.MasterId)];
    }

    public virtual void Destroy()
    {
        rows_ = null;
        byId_ = null;
        dic_ = null;
    }

    public T GetIndex(int index) => Rows[index];

    public List<T> SortedValues => [.. ById];

    public List<T> SortedValuesDesc => [.. ById.Reverse()];

    /// <summary>The rows by ascending id, for rules that depend on that order.</summary>
    protected T[] ById => byId_ ?? throw NotLoaded();

    /// <summary>The first row in file order that matches, or null.</summary>
    protected T? First<TKey>(TKey key, Func<T, TKey, bool> matches)
    {
        foreach (var row in Rows) if (matches(row, key)) return row;
        return null;
    }

    T[] Rows => rows_ ?? throw NotLoaded();

    Dictionary<int, T> Store => dic_ ?? throw NotLoaded();

    InvalidOperationException NotLoaded() => new($"{GetType().Name} is not loaded");
}
