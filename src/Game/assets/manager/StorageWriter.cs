namespace Qvam;

/// <summary>Writes into a file while others read it.</summary>
public sealed class StorageWriter(string path, bool newfile)
{
    readonly FileStream stream = new(
        path,
        newfile ? FileMode.Create : FileMode.OpenOrCreate,
        FileAccess.Write,
        FileShare.ReadWrite | FileShare.Delete,
        0);

    public uint Length
    {
        get => (uint)stream.Length;
        set => stream.SetLength(value);
    }

    /// <summary>Makes the file long enough first.</summary>
    public void Seek(long offset)
    {
        if (stream.Length < offset) stream.SetLength(offset + 1);
        stream.Position = offset;
    }

    public void Write(byte[] bytes) => stream.Write(bytes);

    public void Write(byte[] bytes, int offset, int size) => stream.Write(bytes, offset, size);

    /// <summary>Returns once the bytes are on the disk.</summary>
    public void Flush() => Engine.Storage.FlushToDisk(stream);

    public void Close() => stream.Dispose();
}
