using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;
using Formats;
using Qvam;

namespace PlayHost;

/// <summary>A resource server on this machine with a small world of assets, which can fail when told to.</summary>
public sealed class AssetServer : IDisposable
{
    readonly Loopback port;
    readonly ConcurrentDictionary<string, byte[]> files = [];
    readonly List<Item> items = [];

    public AssetServer() => port = new(Converse);

    /// <summary>A server with everything that the content builder has made.</summary>
    public static AssetServer Built()
    {
        var folder = Path.Combine(
            Path.GetDirectoryName(Engine.Resources.Root)!, "server/Resource", ResourceFolder.Version, "Android");
        return new()
        {
            Answer = (path, _) =>
                File.Exists(Path.Combine(folder, path)) ? File.ReadAllBytes(Path.Combine(folder, path)) : null,
        };
    }

    public string Address => port.Address;

    /// <summary>Names of the files that were asked for, in order.</summary>
    public ConcurrentQueue<string> Asked { get; } = [];

    /// <summary>Changes what goes out: null is an answer 404.</summary>
    public Func<string, byte[], byte[]?> Answer { get; set; } = (_, body) => body;

    /// <summary>
    /// Adds an item at the end of the container, or at a place of its own; one of the same group and number is
    /// replaced.
    /// </summary>
    public AssetServer Add(int group, int id, string name, byte[] bundle, long? place = null)
    {
        items.RemoveAll(item => item.grp == group && item.id == id);
        var scrambled = (byte[])bundle.Clone();
        var hash = Crypto.Encode(scrambled, Hash.GetCode(bundle));
        items.Add(new Item
        {
            name = name,
            grp = group,
            id = id,
            pos = place ?? items.Select(item => item.pos + item.size).DefaultIfEmpty().Max(),
            size = bundle.Length,
            hash = hash,
        });
        files[$"Group{group}/{name}.bin"] = scrambled;
        return this;
    }

    public AssetServer Add(int group, int id, string name, string text, long? place = null) =>
        Add(group, id, name, Bundle(Encoding.UTF8.GetBytes(text)), place);

    public static byte[] Bundle(byte[] asset, BundleKind kind = BundleKind.Bytes) =>
        new Bundle { Kind = kind, Asset = asset }.Write();

    /// <summary>Puts the list of the items out.</summary>
    public AssetServer Publish()
    {
        var groups = Enumerable.Range(0, 7)
            .Select(group =>
                new GroupData(
                    items.Where(item => item.grp == group).Select(item => item.id + 1).DefaultIfEmpty().Max(),
                    "Group" + group));
        var list = new ListData([.. groups], [.. items.OrderBy(item => item.pos)]);
        files[Setting.LIST_FILE] = list.Write();
        var hash = new byte[8];
        BinaryPrimitives.WriteUInt64LittleEndian(hash, list.Hash);
        files[Setting.HASH_FILE] = hash;
        return this;
    }

    public void Dispose() => port.Dispose();

    async Task Converse(NetworkStream stream)
    {
        var text = new StringBuilder();
        var buffer = new byte[4096];
        while (!text.ToString().EndsWith("\r\n\r\n", StringComparison.Ordinal))
        {
            var count = await stream.ReadAsync(buffer);
            if (count == 0) return;
            text.Append(Encoding.ASCII.GetString(buffer, 0, count));
        }
        var path = text.ToString().Split(' ')[1].Split('?')[0].Replace("/Android/", "").TrimStart('/');
        Asked.Enqueue(path[(path.LastIndexOf('/') + 1)..].Replace(".bin", ""));
        var body = Answer(path, files.GetValueOrDefault(path)!);
        try
        {
            await stream.WriteAsync(Loopback.Reply(body == null ? 404 : 200, body ?? []));
        }
        catch (IOException)
        {
            // The client gave up.
        }
    }
}
