using File = Qv.File;

namespace Game.Tests.Framework;

public sealed class FileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("framework").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void WholeFilesAreWrittenAndRead()
    {
        var file = folder + "/a/b/text.txt";
        Assert.Null(File.ReadText(file));
        File.WriteText(file, "酒");
        Assert.Equal("酒", File.ReadText(file));
        var before = new DateTime(2020, 1, 2);
        File.SetTime(file, before);
        File.WriteText(file, "酒");
        Assert.Equal(before, File.GetTime(file));
        File.WriteText(file, "水");
        Assert.NotEqual(before, File.GetTime(file));
        Assert.Equal(3, File.GetSize(file));
        File.Delete(file);
        File.Delete(file);
        Assert.False(File.Exist(file));
        File.DeleteDirectory(folder + "/a");
        Assert.False(File.ExistDirectory(folder + "/a"));
    }

    [Theory]
    [InlineData("/one/two/name.txt", "/one/two")]
    [InlineData("/one.d/two", "/one.d/two")]
    [InlineData("/one/two", "/one/two")]
    public void FoldersAreMadeForTheFilesInThem(string path, string made)
    {
        File.CreateDirectory(folder + path);
        Assert.True(Directory.Exists(folder + made));
        Assert.False(Directory.Exists(folder + "/one/two/name.txt"));
        File.CreateDirectory("name.txt");
        Assert.False(Directory.Exists("name.txt"));
    }

    [Fact]
    public void AnOpenFileIsReadAndWrittenAtAnyPlace()
    {
        var file = folder + "/data";
        var writer = new File.Writer(file, true);
        writer.Seek(4);
        writer.Write([1, 2, 3]);
        writer.WriteAsync([4, 5]);
        System.Threading.SpinWait.SpinUntil(() => !writer.Writing, 5000);
        writer.Close();
        var reader = new File.Reader(file);
        Assert.Equal(9, reader.Length);
        reader.Seek(3);
        var bytes = new byte[8];
        reader.ReadAsync(bytes, 1, 7);
        System.Threading.SpinWait.SpinUntil(() => !reader.Reading, 5000);
        reader.Close();
        Assert.Equal([0, 0, 1, 2, 3, 4, 5, 0], bytes);
    }

    [Fact]
    public void ADictionaryIsStoredAsTwoLists()
    {
        var json = RecordJson.Write(new Serialization<string, string>(new() { ["a"] = "1", ["b"] = "二" }));
        Assert.Equal("""{"keys":["a","b"],"values":["1","二"]}""", json);
        Assert.Equal("二", Read(json)["b"]);
        Assert.Equal(2, Read("""{"keys":["a","b","c"],"values":["1","2"]}""").Count);
        Assert.Empty(Read("{}"));
        Assert.Equal("""{"target":[1,2]}""", RecordJson.Write(new Serialization<int>([1, 2])));

        static Dictionary<string, string> Read(string text) => RecordJson.Read<Serialization<string, string>>(text).ToDictionary();
    }

    [Fact]
    public void AListMayBeOneRecord()
    {
        Assert.Equal([1, 2], JsonHelper.FromJsonList<Row>("""  [{"id":1},{"id":2,"more":0}] ;""").Select(row => row.id));
        Assert.Equal(7, Assert.Single(JsonHelper.FromJsonList<Row>("""{"id":7}""")).id);
        Assert.Equal("""[{"id":7}]""", JsonHelper.ToJsonList(new Row { id = 7 }));
    }

    sealed class Row
    {
        public int id;
    }
}
