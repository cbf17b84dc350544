/// <summary>Everything held of one kind, by uid, in the order in which it came.</summary>
public abstract class HoldDataListBase<T> : QvUtil.ISafeDelete where T : HoldDataBase
{
    OrderedDictionary<long, T> held_ = [];

    public T this[long uid] =>
        held_.TryGetValue(uid, out var data)
            ? data
            : throw new KeyNotFoundException($"{GetType().Name} doesn't hold {uid}");

    /// <summary>Null when it is not held, and always for 0 and less.</summary>
    public T? GetAllowNull(long uid) => uid > 0 && held_.TryGetValue(uid, out var data) ? data : null;

    public bool ContainsKey(long uid) => held_.ContainsKey(uid);

    public OrderedDictionary<long, T>.KeyCollection Keys => held_.Keys;

    public OrderedDictionary<long, T>.ValueCollection Values => held_.Values;

    public int Count => held_.Count;

    public T GetIndex(int index) => held_.GetAt(index).Value;

    /// <summary>Copies of everything held.</summary>
    public OrderedDictionary<long, T> Clone() =>
        new(held_.Select(pair => KeyValuePair.Create(pair.Key, (T)pair.Value.Clone())));

    public void Add(long uid, T data) => held_.Add(uid, data);

    public void AddOw(long uid, T data) => held_[uid] = data;

    /// <summary>Holds exactly these from now on.</summary>
    public void Replace(IEnumerable<KeyValuePair<long, T>> data)
    {
        var all = data.ToArray();
        held_.Clear();
        foreach (var (uid, one) in all) AddOw(uid, one);
    }

    public virtual void Delete()
    {
        held_ = null!;
    }

    public virtual void Remove(long uid) => held_.Remove(uid);

    /// <summary>How many match; like <see cref="First"/> it may run every frame.</summary>
    protected int CountOf<TKey>(TKey key, Func<T, TKey, bool> matches)
    {
        var count = 0;
        foreach (var data in held_.Values) if (matches(data, key)) count++;
        return count;
    }

    protected bool Any(Func<T, bool> matches) => First(matches, static (data, matches) => matches(data)) != null;

    /// <summary>The first that matches, or null.</summary>
    protected T? First<TKey>(TKey key, Func<T, TKey, bool> matches)
    {
        foreach (var data in held_.Values) if (matches(data, key)) return data;
        return null;
    }
}
