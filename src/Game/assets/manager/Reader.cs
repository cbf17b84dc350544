using System.Threading;

namespace Qvam;

/// <summary>Reads one item at a time out of the container, after its download where needed, and checks it.</summary>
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

    /// <summary>The bytes being checked come from the server, not from the disk.</summary>
    bool fetched_;

    public bool Loading => state_ != State.NONE;

    /// <summary>The unscrambled item.</summary>
    public byte[]? Bytes { get; private set; }

    public void LoadAsync(int grp, int id)
    {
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
                if (Bytes == null) Repair();
                else state_ = State.NONE;
                break;
            case State.ERROR when !Loader.Error:
                StartLoad();
                break;
        }
    }

    /// <summary>Whoever borrowed it has taken the bytes.</summary>
    public void Forget() => Bytes = null;

    /// <summary>Waits for a running job, so that nobody holds the file any more.</summary>
    public void Release()
    {
        lock (mut_)
        {
            reader_?.Close();
            reader_ = null;
            req_ = null;
            Bytes = null;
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
        Bytes = null;
        state_ = State.THREAD;
        job_ = new(() =>
        {
            lock (mut_)
            {
                if (reader_ == null) return;
                var bytes = read();
                if (bytes.Length == item_.size && Crypto.Decode(bytes, bytes, item_.hash) == item_.hash) Bytes = bytes;
            }
        });
    }
}
