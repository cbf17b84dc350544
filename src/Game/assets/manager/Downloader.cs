using System.Collections;

namespace Qvam;

/// <summary>Installs everything that is missing, for the full download.</summary>
public sealed class Downloader : Engine.Wait
{
    /// <summary>
    /// Bytes asked for and not yet on the disk: a frame is long, and the installer must never wait for the next item.
    /// Nor may all of them pile up in memory before a disk that is slow or full.
    /// </summary>
    const long Ahead = 32 << 20;

    readonly DownloaderOrder[] orders_;
    readonly Queue<Installer.Request> requests_ = new();
    long ahead_;

    Downloader(IEnumerable<DownloaderOrder> orders)
    {
        orders_ = [.. orders.Where(order =>
            Loader.TryGetItem(order.Group, order.Id, out var item) && !Installer.Check(item.index))];
        Size = orders_.Sum(order => (long)Loader.GetItem(order.Group, order.Id).size);
        Done = Count == 0;
        Progress = Done ? 1 : 0;
    }

    /// <summary>All of it is on the disk.</summary>
    public bool Done { get; private set; }

    public int Count => orders_.Length;

    /// <summary>Items that have been asked for.</summary>
    public int Pos { get; private set; }

    /// <summary>Bytes of all that was missing.</summary>
    public long Size { get; }

    /// <summary>Of the oldest item on its way.</summary>
    public float Progress { get; private set; }

    public override bool KeepWaiting => !Done;

    /// <summary>For every missing item of the asset list.</summary>
    public static Downloader Create() =>
        new(from grp in Enumerable.Range(
            0, Loader.GroupCount)
            from item in Loader.GetItems(grp)
            select new DownloaderOrder(grp, item.id));

    /// <summary>For those of the given ones that are missing.</summary>
    public static Downloader Create(DownloaderOrder[] orders) => new(orders);

    public void Start()
    {
        if (!Done) Loader.Instance.StartRoutine(Sequence());
    }

    /// <summary>Fetches no more items. Those that have arrived are still written.</summary>
    public void Abort()
    {
        Done = true;
        while (requests_.TryDequeue(out var request)) Installer.Withdraw(request);
    }

    IEnumerator Sequence()
    {
        while (!Done)
        {
            while (requests_.TryPeek(out var first) && !first.Loading) ahead_ -= requests_.Dequeue().Item.size;
            while (ahead_ < Ahead && Pos < Count)
            {
                var order = orders_[Pos++];
                if (Installer.InstallAsync(order.Group, order.Id) is not { } request) continue;
                requests_.Enqueue(request);
                ahead_ += request.Item.size;
            }
            Progress = requests_.TryPeek(out var now) ? now.Progress : 1;
            if (requests_.Count == 0) Done = true;
            else yield return null;
        }
    }
}
