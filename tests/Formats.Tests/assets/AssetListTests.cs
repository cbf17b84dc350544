using Qvam;

public class AssetListTests
{
    static readonly GroupData[] groups = [new(3, "Ae"), new(1, "Atlas")];

    static Item Item(string name, int group, int id, long position, int size) =>
        new() { name = name, grp = group, id = id, pos = position, size = size, hash = 0xFEDCBA9876543210 };

    [Fact]
    public void AListComesBackAsItWasWritten()
    {
        var written = new ListData(groups, [Item("Title", 0, 2, 0, 10), Item("Icon/Café", 1, 0, 10, 5)]);
        var file = written.Write();
        var read = new ListData(file, file, written.Hash);
        Assert.Null(read.Error);
        Assert.Equal(groups, read.GroupData);
        Assert.Equal(["Title", "Icon/Café"], read.ItemList.Select(item => item.name));
        Assert.Equal(
            (1, 0, 10L, 5, 0xFEDCBA9876543210, 1),
            (read.ItemList[1].grp, read.ItemList[1].id, read.ItemList[1].pos, read.ItemList[1].size,
                read.ItemList[1].hash, read.ItemList[1].index));
    }

    [Fact]
    public void ADamagedListHasNoEntries()
    {
        var written = new ListData(groups, [Item("Title", 0, 2, 0, 10)]);
        var file = written.Write();
        file[20] ^= 1;
        var read = new ListData(file, new byte[file.Length], written.Hash);
        Assert.Equal(("hash error", 0ul, 0), (read.Error, read.Hash, read.ItemList.Length));
        Assert.Null(new ListData([], [], 1).Error);
    }

    /// <summary>The hash fits, but the list would lead the game astray.</summary>
    [Theory]
    [InlineData("FF FF FF 7F")]
    [InlineData("01 00 00 00 FF FF FF 7F 41 00 00 00 00 00")]
    [InlineData("01 00 00 00 01 00 00 00 41 00 FF FF FF 00")]
    public void AListThatCannotBeTrueIsRefused(string hex)
    {
        var plain = Convert.FromHexString(hex.Replace(" ", ""));
        var hash = Crypto.Encode(plain, Setting.DecodeKey);
        var read = new ListData(plain, plain, hash);
        Assert.StartsWith("list error", read.Error);
        Assert.Empty(read.GroupData);
    }

    public static TheoryData<Item[]> Wrong => new()
    {
        new[] { Item("A", 2, 0, 0, 1) },
        new[] { Item("A", 1, 1, 0, 1) },
        new[] { Item("A", 0, 0, 0, 1), Item("A", 0, 1, 1, 1) },
        new[] { Item("A", 0, 0, 0, 1), Item("B", 0, 0, 1, 1) },
        new[] { Item("A", 0, 0, 0, 2), Item("B", 0, 1, 1, 1) },
        new[] { Item("A", 0, 0, long.MaxValue, 2) },
    };

    [Theory, MemberData(nameof(Wrong))]
    public void TheBuilderCannotWriteAWrongList(Item[] items) => Assert.Throws<InvalidDataException>(() => new ListData(groups, items));

    [Theory]
    [InlineData(0, "")]
    [InlineData(8, "00")]
    [InlineData(9, "00FE")]
    public void ANewSetHasOnlyItsSpareBits(int items, string expected)
    {
        var set = new InstallData();
        set.Init(new ListData([new(items, "Ae")], [.. Enumerable.Range(0, items).Select(i => Item("I" + i, 0, i, i, 1))]));
        Assert.Equal(expected, Convert.ToHexString(set.Bytes));
        Assert.Equal(items == 0, set.Installed);
        for (var i = 0; i < items; i++)
            set.Set(i);
        Assert.True(set.Installed);
    }

    [Fact]
    public void EachItemHasItsBit()
    {
        var set = new InstallData(new byte[2]);
        set.Set(10);
        Assert.Equal("0004", Convert.ToHexString(set.Bytes));
        Assert.True(set.Get(10) && !set.Get(9));
        set.Reset(10);
        Assert.False(set.Get(10));
    }
}
