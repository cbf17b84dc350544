namespace Qvam;

/// <summary>Reads a file while others read and write it.</summary>
public sealed class StorageReader(string path)
{
    // Without a buffer of its own it sees what the writer has just written.
    readonly FileStream stream_ = new(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, 0);

    public uint Length => (uint)stream_.Length;

    public void Seek(long offset) => stream_.Position = offset;

    /// <summary>Bytes read: fewer than wanted only at the end of the file.</summary>
    public int Read(byte[] buffer, int size) => Read(buffer, 0, size);

    public int Read(byte[] buffer, int offset, int size) =>
        stream_.ReadAtLeast(buffer.AsSpan(offset, size), size, false);

    public void Close() => stream_.Dispose();
}
