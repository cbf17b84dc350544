namespace Qvam;

/// <summary>The asset list: which items exist, and where they lie on the server and in the container.</summary>
public sealed class ListData
{
    /// <summary>Bytes of the shortest records.</summary>
    const int SmallestGroup = 5, SmallestItem = 27;

    /// <summary>No asset has a higher number.</summary>
    const int LargestGroup = 1 << 20;

    /// <summary>
    /// Unscrambles a list into a buffer as long as it, which may be the same one, and reads it. A list that is not what
    /// the hash says has no entries.
    /// </summary>
    public ListData(byte[] scrambled, byte[] buffer, ulong expected)
    {
        if (scrambled == null || scrambled.Length == 0)
            return;
        Hash = Crypto.Decode(scrambled, buffer, Setting.DecodeKey);
        if (Hash != expected)
        {
            Refuse("hash error");
            return;
        }
        try
        {
            Read(new BinaryReader(buffer));
        }
        catch (Exception fault) when (fault is ArgumentException or InvalidDataException)
        {
            Refuse("list error: " + fault.Message);
        }
    }

    /// <summary>A list to be written. Positions, places and order of the items are those given.</summary>
    public ListData(GroupData[] groups, Item[] items)
    {
        GroupData = groups;
        ItemList = items;
        Check();
    }

    /// <summary>Of the plain bytes; 0 when the list is empty or refused.</summary>
    public ulong Hash { get; private set; }

    /// <summary>Null for a sound list.</summary>
    public string? Error { get; private set; }

    public GroupData[] GroupData { get; private set; } = [];
    public Item[] ItemList { get; private set; } = [];

    /// <summary>The scrambled file, and in <see cref="Hash"/> its hash.</summary>
    public byte[] Write()
    {
        var file = new Qv.BinaryBuilder();
        file.Add(GroupData.Length);
        foreach (var group in GroupData)
        {
            file.Add(group.Size);
            file.AddAscii(group.Path);
        }
        file.Add(ItemList.Length);
        foreach (var item in ItemList)
        {
            file.AddAscii(item.name);
            file.Add((short)item.grp);
            file.Add(item.id);
            file.Add(item.pos);
            file.Add(item.size);
            file.Add(item.hash);
        }
        var bytes = file.GetArray();
        Hash = Crypto.Encode(bytes, Setting.DecodeKey);
        return bytes;
    }

    void Read(BinaryReader file)
    {
        GroupData = new GroupData[file.GetCount(SmallestGroup)];
        foreach (ref var group in GroupData.AsSpan())
            group = new GroupData(file.GetInt(), file.GetStringAscii());
        ItemList = new Item[file.GetCount(SmallestItem)];
        for (var i = 0; i < ItemList.Length; i++)
            ItemList[i] = new Item
            {
                name = file.GetStringAscii(),
                grp = file.GetShort(),
                id = file.GetInt(),
                pos = file.GetLong(),
                size = file.GetInt(),
                hash = file.GetUlong(),
                index = i,
            };
        Check();
    }

    /// <summary>What everything that uses a list relies on.</summary>
    void Check()
    {
        if (GroupData.Any(group => group.Size is < 0 or > LargestGroup))
            throw new InvalidDataException("a group has an impossible size");
        var numbers = new HashSet<(int, int)>();
        var names = new HashSet<(int, string)>();
        var end = 0L;
        foreach (var item in ItemList)
        {
            if (item.grp < 0 || item.grp >= GroupData.Length || item.id < 0 || item.id >= GroupData[item.grp].Size)
                throw new InvalidDataException(
                    $"{item.name} has the number {item.id} of group {item.grp}, which does not exist");
            if (!numbers.Add((item.grp, item.id)) || !names.Add((item.grp, item.name)))
                throw new InvalidDataException($"{item.name} or its number {item.id} stands twice in group {item.grp}");
            if (item.size < 0 || item.pos < end || item.pos > uint.MaxValue - item.size)
                throw new InvalidDataException($"{item.name} overlaps another item or lies outside the container");
            end = item.pos + item.size;
        }
    }

    void Refuse(string error)
    {
        Error = error;
        Hash = 0;
        GroupData = [];
        ItemList = [];
    }
}
