/// <summary>
/// A holdings list that follows the server's records. A record tells the whole state of one thing; what a reply leaves
/// out stays held.
/// </summary>
public abstract class HoldDataList<T, TRecord>(Func<TRecord, long> keyOf, Func<TRecord, T> make)
    : HoldDataListBase<T> where T : HoldDataBase where TRecord : class
{
    public void SetData(TRecord? record)
    {
        if (record == null) return;
        Apply(record);
        Applied();
    }

    public void SetData(TRecord[]? records)
    {
        if (records == null) return;
        foreach (var record in records) Apply(record);
        Applied();
    }

    void Apply(TRecord record)
    {
        var uid = keyOf(record);
        if (ContainsKey(uid) && this[uid] is IUpdated<TRecord> held) held.SetData(record);
        else AddOw(uid, make(record));
        Applied(record);
    }

    /// <summary>After each record.</summary>
    protected virtual void Applied(TRecord record) { }

    /// <summary>Once after all records.</summary>
    protected virtual void Applied() { }
}
