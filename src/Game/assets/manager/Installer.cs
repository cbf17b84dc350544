using System.Collections.Concurrent;
using System.Threading;
using System.Threading.Tasks;

namespace Qvam;

/// <summary>
/// Fetches missing items from the server, one at a time, and puts them into the container. An item counts as installed
/// only once its bytes are on the disk.
/// </summary>
public static partial class Installer
{
    /// <summary>Items that share one flush of the disk.</summary>
    const int MostWritten = 64;

    /// <summary>Frames that the files stay open after the last item.</summary>
    const int CloseTime = 10;

    static readonly Dictionary<int, Request> dic_ = [];
    static readonly Lock mut_ = new();
    static readonly ConcurrentQueue<Request> written_ = new();
    static WorkLine<Request> downloads_, writes_;
    static StorageWriter? writer_data_, writer_inst_;
    static WebReader? web_reader_;
    static int close_time_;
    static bool reported_;

    public static InstallData InstallData { get; set; }

    /// <summary>By group: where its items lie.</summary>
    public static string[] ServerPaths { get; set; } = [];

    /// <summary>From the first request on until all is written.</summary>
    public static bool Installing { get; private set; }

    /// <summary>Every item of the list.</summary>
    public static bool Installed => InstallData.Installed;

    public static void Init()
    {
        downloads_ = new(1, requests => Download(requests[0]));
        writes_ = new(MostWritten, Write);
        Installing = reported_ = false;
    }

    /// <summary>Null when the item is there already. All who ask for an item share one request.</summary>
    public static Request? InstallAsync(int grp, int id)
    {
        var item = Loader.GetItem(grp, id);
        if (Check(item.index)) return null;
        if (dic_.TryGetValue(item.index, out var request))
        {
            request.Askers++;
            return request;
        }
        dic_[item.index] = request = new(item);
        Installing = true;
        downloads_.Add(request);
        return request;
    }

    /// <summary>One who asked for the item doesn't want it any more. If nobody else does, it is not fetched.</summary>
    internal static void Withdraw(Request request)
    {
        if (request.Loading && --request.Askers == 0) dic_.Remove(request.Item.index);
    }

    /// <summary>Also false for a number that no item has.</summary>
    public static bool Check(int grp, int id) => Loader.TryGetItem(grp, id, out var item) && Check(item.index);

    public static bool Check(int index) => InstallData.Get(index);

    /// <summary>The item turned out to be damaged; in the file its mark stays until it is written anew.</summary>
    public static void Reset(int index) => InstallData.Reset(index);

    /// <summary>Once a frame.</summary>
    public static void Update()
    {
        while (written_.TryDequeue(out var request)) dic_.Remove(request.Item.index);
        if (!Installing)
        {
            if (writer_data_ != null && --close_time_ <= 0) Close();
            return;
        }
        if ((downloads_.Failure ?? writes_.Failure) is { } failure) Repair(failure);
        else if (!downloads_.Busy && !writes_.Busy && written_.IsEmpty)
        {
            Installing = false;
            close_time_ = CloseTime;
        }
    }

    public static void Close()
    {
        lock (mut_)
        {
            writer_inst_?.Close();
            writer_data_?.Close();
            writer_inst_ = writer_data_ = null;
        }
    }

    /// <summary>Waits for a running write; what was still to come is dropped.</summary>
    public static void Release()
    {
        downloads_?.Clear();
        writes_?.Clear();
        lock (mut_)
        {
            web_reader_?.Close();
            Close();
            downloads_ = null!;
            writes_ = null!;
            web_reader_ = null;
            InstallData = default;
            ServerPaths = [];
        }
        dic_.Clear();
        written_.Clear();
        Installing = false;
    }

    /// <summary>Copies a whole container, with its list and marks, from one data folder into another.</summary>
    public static Qv.Job InstallFromDirectory(string src, string dst)
    {
        Installing = true;
        return new(() =>
        {
            try
            {
                var folder = Directory.CreateDirectory(Path.Combine(dst, Loader.FOLDER)).FullName;
                foreach (var file in Directory.GetFiles(Path.Combine(src, Loader.FOLDER)))
                    File.Copy(file, Path.Combine(folder, Path.GetFileName(file)), true);
            }
            finally
            {
                Installing = false;
            }
        });
    }

    /// <summary>Marks every item as missing.</summary>
    public static void ClearCache()
    {
        // The file is replaced: what an open writer would still write is lost.
        Close();
        foreach (var item in Enumerable.Range(0, Loader.GroupCount).SelectMany(Loader.GetItems))
            if (item.Active) Reset(item.index);
        Storage.Write(Loader.StoragePath + Setting.INST_FILE, InstallData.Bytes);
    }

    /// <summary>Shows what went wrong, and goes on where it stopped once the player wants to.</summary>
    static void Repair(Exception failure)
    {
        if (!reported_) Loader.SetError(failure.Message, downloads_.Failure == null ? failure : null);
        else if (!Loader.Error)
        {
            if (downloads_.Failure != null) downloads_.Resume();
            if (writes_.Failure != null) writes_.Resume();
        }
        reported_ = Loader.Error;
    }

    static async Task Download(Request request)
    {
        if (request.Askers == 0) return;
        var item = request.Item;
        var next = writes_;
        using var web = web_reader_ = new($"{ServerPaths[item.grp]}{item.name}.bin?v={UlongEx.GetString(item.hash)}");
        await web.Finished!;
        if (web.Error != null) throw new IOException(web.Error);
        // A longer body would overwrite the neighbour in the container.
        if (web.Bytes!.Length != item.size)
            throw new IOException($"{item.name} has {web.Bytes.Length} bytes instead of {item.size}");
        request.Take(web.Bytes);
        next.Add(request);
    }

    static Task Write(Request[] requests)
    {
        lock (mut_)
        {
            if (writes_ == null) return Task.CompletedTask;
            writer_data_ ??= new(Loader.StoragePath + Setting.DATA_FILE, false);
            writer_inst_ ??= new(Loader.StoragePath + Setting.INST_FILE, false);
            foreach (var request in requests)
            {
                writer_data_.Seek(request.Item.pos);
                writer_data_.Write(request.Bytes);
            }
            writer_data_.Flush();
            foreach (var request in requests)
            {
                var index = request.Item.index;
                InstallData.Set(index);
                writer_inst_.Seek(index >> 3);
                writer_inst_.Write(InstallData.Bytes, index >> 3, 1);
                request.End();
                written_.Enqueue(request);
            }
        }
        return Task.CompletedTask;
    }
}
