namespace Qvam;

/// <summary>One bit for each item of the asset list: its bytes lie complete in the container.</summary>
public struct InstallData
{
    byte[] bin_;

    /// <summary>Bits read from a file, which then belong to this set.</summary>
    public InstallData(byte[] bits) => bin_ = bits;

    /// <summary>The bytes as the file holds them.</summary>
    public readonly byte[] Bytes => bin_ ?? [];

    /// <summary>
    /// Nothing installed. The spare bits of the last byte are set, so that a complete set is 0xFF in every byte.
    /// </summary>
    public void Init(ListData list)
    {
        var count = list.ItemList.Length;
        bin_ = new byte[Length(count)];
        if (count % 8 != 0)
            bin_[^1] = (byte)(0xFF << count % 8);
    }

    /// <summary>Bytes that a set for so many items has.</summary>
    public static int Length(int items) => (items + 7) / 8;

    public readonly bool Get(int index) => (Volatile.Read(ref bin_[index >> 3]) & 1 << (index & 7)) != 0;

    public readonly void Set(int index) => Change(index, clear: 0, set: 1 << (index & 7));

    public readonly void Reset(int index) => Change(index, clear: 1 << (index & 7), set: 0);

    public readonly bool Installed => !Bytes.AsSpan().ContainsAnyExcept((byte)0xFF);

    /// <summary>An installer thread and the main thread may change two bits of the same byte at once.</summary>
    readonly void Change(int index, int clear, int set)
    {
        ref var place = ref bin_[index >> 3];
        byte before, after;
        do
        {
            before = Volatile.Read(ref place);
            after = (byte)(before & ~clear | set);
        }
        while (Interlocked.CompareExchange(ref place, after, before) != before);
    }
}
