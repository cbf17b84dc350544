namespace Qvam;

/// <summary>Writes into a file while others read it.</summary>
public sealed class StorageWriter(string path, bool newfile)
{
    readonly FileStream stream_ = new(
        path,
        newfile ? FileMode.Create : FileMode.OpenOrCreate,
        FileAccess.Write,
        FileShare.ReadWrite | FileShare.Delete,
        0);

    public uint Length
    {
        get => (uint)stream_.Length;
        set => stream_.SetLength(value);
    }

    /// <summary>Makes the file long enough first.</summary>
    public void Seek(long offset)
    {
        if (stream_.Length < offset) stream_.SetLength(offset + 1);
        stream_.Position = offset;
    }

    public void Write(byte[] bytes) => stream_.Write(bytes);

    public void Write(byte[] bytes, int offset, int size) => stream_.Write(bytes, offset, size);

    /// <summary>Returns once the bytes are on the disk.</summary>
    public void Flush() => Engine.Storage.FlushToDisk(stream_);

    public void Close() => stream_.Dispose();
}
