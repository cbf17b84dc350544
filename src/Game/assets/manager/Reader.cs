using System.Threading;

namespace Qvam;

/// <summary>
/// Reads one item at a time out of the container, after its download where needed, checks it and makes its asset.
/// </summary>
public sealed class Reader
{
    enum State
    {
        NONE,
        THREAD,
        INSTALL,
        ERROR,
    }

    readonly Lock mut_ = new();
    StorageReader? reader_ = new(Loader.StoragePath + Setting.DATA_FILE);
    Installer.Request? req_;
    Qv.Job job_;
    Item item_;
    State state_;

    Func<byte[], object> make_ = null!;

    /// <summary>The bytes being checked come from the server, not from the disk.</summary>
    bool fetched_;

    /// <summary>The bytes are what the list says.</summary>
    bool intact_;

    public bool Loading => state_ != State.NONE;

    /// <summary>Null when nothing can be made of the item.</summary>
    public object? Asset { get; private set; }

    /// <summary>Why there is no asset.</summary>
    public string? Error => job_.Error;

    /// <param name="make">Makes the asset of the unscrambled item, on a worker.</param>
    public void LoadAsync(int grp, int id, Func<byte[], object> make)
    {
        make_ = make;
        item_ = Loader.GetItem(grp, id);
        StartLoad();
    }

    public void Update()
    {
        switch (state_)
        {
            case State.INSTALL when !req_!.Loading:
                // What has just arrived need not be read back from the disk.
                CheckCopy(req_.Bytes);
                req_ = null;
                break;
            case State.THREAD when !job_.KeepWaiting:
                if (!intact_) Repair();
                else state_ = State.NONE;
                break;
            case State.ERROR when !Loader.Error:
                StartLoad();
                break;
        }
    }

    /// <summary>Whoever borrowed it has taken the asset.</summary>
    public void Forget() => Asset = null;

    /// <summary>Waits for a running job, so that nobody holds the file any more.</summary>
    public void Release()
    {
        lock (mut_)
        {
            reader_?.Close();
            reader_ = null;
            req_ = null;
            Asset = null;
            state_ = State.NONE;
        }
    }

    void StartLoad()
    {
        req_ = Installer.InstallAsync(item_.grp, item_.id);
        fetched_ = req_ != null;
        if (fetched_) state_ = State.INSTALL;
        else Check(ReadFile);
    }

    /// <summary>
    /// A damaged item on the disk is fetched again without a word; one that arrives damaged is an error.
    /// </summary>
    void Repair()
    {
        Installer.Reset(item_.index);
        if (fetched_)
        {
            state_ = State.ERROR;
            Loader.SetError($"data error ({item_.name})");
            return;
        }
        Engine.Log.Info($"assets: {item_.name} is damaged and is fetched again");
        StartLoad();
    }

    void CheckCopy(byte[] body) => Check(() => [.. body]);

    byte[] ReadFile()
    {
        var bytes = new byte[item_.size];
        reader_!.Seek(item_.pos);
        return reader_.Read(bytes, bytes.Length) == bytes.Length ? bytes : [];
    }

    /// <summary>Unscrambles on a worker. Bytes that are not what the list says come to nothing.</summary>
    void Check(Func<byte[]> read)
    {
        Asset = null;
        intact_ = false;
        state_ = State.THREAD;
        job_ = new(() =>
        {
            byte[] bytes;
            lock (mut_)
            {
                if (reader_ == null) return;
                bytes = read();
                intact_ = bytes.Length == item_.size && Crypto.Decode(bytes, bytes, item_.hash) == item_.hash;
            }
            // At once: a shout that waited for the next frame would come after its blow.
            if (intact_) Asset = make_(bytes);
        });
    }
}
