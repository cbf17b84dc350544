namespace QvUtil;

/// <summary>
/// What is chosen in a list, each thing once and in the order of its choice. Entries with the same uid are the same
/// thing, so a choice outlives a refill of its list.
/// </summary>
/// <param name="uid_of">0 for an entry that stands for no held thing: it equals only itself.</param>
public sealed class Selection<T>(Func<T, long> uid_of) where T : class
{
    public List<T> Picked { get; } = [];

    /// <summary>Several entries can be chosen, up to <see cref="Max"/>; otherwise a new one replaces the old.</summary>
    public bool Multiple { get; set; }

    public int Max { get; set; } = 10;

    public int Limit => Multiple ? Max : 1;

    /// <summary>A multiple choice takes no more.</summary>
    public bool IsFull => Multiple && Picked.Count >= Max;

    public bool Contains(T entry) => IndexIn(Picked, entry) >= 0;

    /// <summary>The entry can't be chosen because the choice is full.</summary>
    public bool ShutsOut(T entry) => IsFull && !Contains(entry);

    /// <summary>What a tap does: drops a chosen entry, or takes another one if there is room.</summary>
    public void Toggle(T entry)
    {
        if (Remove(entry) || IsFull) return;
        if (!Multiple) Picked.Clear();
        Picked.Add(entry);
    }

    /// <summary>False when it was not chosen.</summary>
    public bool Remove(T entry)
    {
        var index = IndexIn(Picked, entry);
        if (index >= 0) Picked.RemoveAt(index);
        return index >= 0;
    }

    /// <summary>After a refill: what is still listed stays chosen, as its new entry. The rest is dropped.</summary>
    public void Keep(List<T> entries)
    {
        var before = Picked.ToArray();
        Picked.Clear();
        foreach (var old in before)
        {
            var index = IndexIn(entries, old);
            if (index >= 0 && Picked.Count < Limit && !Contains(old)) Picked.Add(entries[index]);
        }
    }

    int IndexIn(List<T> entries, T entry)
    {
        var uid = uid_of(entry);
        for (var i = 0; i < entries.Count; i++)
            if (entries[i] == entry || (uid > 0 && uid_of(entries[i]) == uid)) return i;
        return -1;
    }
}
