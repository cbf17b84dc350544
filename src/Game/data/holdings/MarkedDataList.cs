using Network;

/// <summary>
/// A holdings list whose "new" marks the server keeps as well: marks cleared while a screen is open go out together
/// when it closes.
/// </summary>
public abstract class MarkedDataList<T, TRecord>(Func<TRecord, long> keyOf, Func<TRecord, T> make)
    : HoldDataList<T, TRecord>(keyOf, make)
    where T : HoldDataBase, IMarked where TRecord : class
{
    readonly List<long> new_down_list_ = [];

    /// <summary>Queues the thing; call it before its own mark is cleared.</summary>
    public void NewFlagDownSet(long uid)
    {
        if (GetAllowNull(uid) is { IsNew: true } && !new_down_list_.Contains(uid)) new_down_list_.Add(uid);
    }

    /// <summary>Tells the server; nobody waits for the answer.</summary>
    public void NewFlagDownApi()
    {
        if (new_down_list_.Count == 0) return;
        WebUtility.Connect(NewFlagDown([.. new_down_list_]), _ => { });
        new_down_list_.Clear();
    }

    /// <summary>The server doesn't know yet what has been looked at on this screen.</summary>
    protected override void Applied()
    {
        foreach (var uid in new_down_list_) GetAllowNull(uid)?.IsNew = false;
    }

    protected abstract Api NewFlagDown(long[] uids);
}
