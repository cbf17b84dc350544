/*
 * Returns a reader at once and fills it through a FileRequest when its bytes have arrived; a name
 * is first turned into an id.
 */
namespace Loader;

/// <summary>Scenario scripts of the downloaded assets.</summary>
public static class Bytes
{
    internal sealed class Request(Qv.BinaryReader bytes, Qvam.Bytes loader) : FileRequest(loader)
    {
        protected override bool Ready => bytes.Ready;

        protected override void Read(byte[] data) => bytes.SetData(data);

        /// <summary>
        /// Zero bytes still go through SetData, so the request can end.
        /// </summary>
        protected override void Empty() => bytes.SetData([]);
    }

    public static Qv.BinaryReader LoadAsync(global::Id.Bytes id)
    {
        var bytes = new Qv.BinaryReader();
        _ = new Request(bytes, Qvam.Loader.LoadAsync(id));
        return bytes;
    }

    public static Qv.BinaryReader LoadAsync(string name) =>
        LoadAsync((global::Id.Bytes)Qvam.Loader.FindId(Qvam.Group.Bytes, name));
}
