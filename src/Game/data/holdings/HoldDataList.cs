/// <summary>A holdings list that follows the server's records. A record tells the whole state of one thing; what a reply leaves out stays held.</summary>
public abstract class HoldDataList<T, TRecord> : HoldDataListBase<T> where T : HoldDataBase where TRecord : class
{
    public void SetData(TRecord record)
    {
        if (record == null) return;
        Apply(record);
        Applied();
    }

    public void SetData(TRecord[] records)
    {
        if (records == null) return;
        foreach (var record in records) Apply(record);
        Applied();
    }

    void Apply(TRecord record)
    {
        var uid = KeyOf(record);
        if (!ContainsKey(uid) || !Update(this[uid], record)) AddOw(uid, Make(record));
        Applied(record);
    }

    protected abstract long KeyOf(TRecord record);

    protected abstract T Make(TRecord record);

    /// <summary>Takes what may change into the held thing. Kinds that don't are replaced whole.</summary>
    protected virtual bool Update(T held, TRecord record) => false;

    /// <summary>After each record.</summary>
    protected virtual void Applied(TRecord record) { }

    /// <summary>Once after all records.</summary>
    protected virtual void Applied() { }
}
