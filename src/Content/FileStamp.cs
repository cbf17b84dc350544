namespace Content;

/// <summary>What a file was like when it was last read.</summary>
internal sealed record FileStamp(long Length, long Changed, string Hash)
{
    public bool Fits(FileInfo file) => file.Length == Length && file.LastWriteTimeUtc.Ticks == Changed;
}
