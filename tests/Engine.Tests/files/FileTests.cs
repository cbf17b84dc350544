using System.Text;

namespace Engine.Tests.Files;

/// <summary>Safe writes, preferences, secrets and packaged files, in a data folder of their own.</summary>
public sealed class FileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("files").FullName;

    public FileTests()
    {
        Storage.DataFolder = Path.Combine(folder, "data");
        Preferences.Reload();
    }

    public void Dispose()
    {
        Preferences.Reload();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void TheLogFileStaysSmallAndKeepsTheLatestLines()
    {
        var console = Log.ToConsole;
        Log.ToConsole = false;
        using (new LogFile(Path.Combine(folder, "log.txt")))
            for (var i = 0; i < 300; i++) Log.Info(new string('x', 10_000) + i);
        Log.ToConsole = console;
        Assert.InRange(new DirectoryInfo(folder).GetFiles().Sum(file => file.Length), 500_000, 1_000_000);
        Assert.EndsWith("x299\n", File.ReadAllText(Path.Combine(folder, "log.txt")));
    }

    [Fact]
    public void AFailedWriteLeavesTheOldFile()
    {
        var file = Path.Combine(folder, "new/below/save");
        Storage.Write(file, "old");
        // Something stands where the new bytes would go.
        Directory.CreateDirectory(file + ".new");
        Assert.ThrowsAny<Exception>(() => Storage.Write(file, "new"));
        Assert.Equal("old", Encoding.UTF8.GetString(Storage.Read(file)!));
        Directory.Delete(file + ".new");
        Storage.Write(file, "new");
        Assert.Equal("new", Encoding.UTF8.GetString(Storage.Read(file)!));
        Assert.Single(Directory.GetFileSystemEntries(Path.GetDirectoryName(file)!));
        Assert.Null(Storage.Read(file + "/none"));
    }

    [Fact]
    public void PreferencesLastOnceFlushed()
    {
        Preferences.Set("SAVE_KEY", "{\"名前\":\"花子\"}");
        Preferences.Set("UserId", "1");
        Preferences.Flush();
        Preferences.Set("UserId", "2");
        Preferences.Reload();
        Assert.Equal(("{\"名前\":\"花子\"}", "1", ""), (Preferences.Get("SAVE_KEY"), Preferences.Get("UserId"), Preferences.Get("Other")));
        Preferences.Delete("UserId");
        Preferences.Flush();
        Preferences.Reload();
        Assert.Equal(["SAVE_KEY"], Preferences.Keys);
    }

    [Fact]
    public void DamagedPreferencesAreSetAsideNotLost()
    {
        var file = Path.Combine(Storage.DataFolder, "preferences.json");
        Storage.Write(file, "{\"SAVE_KEY\":\"prec");
        Assert.Equal("", Preferences.Get("SAVE_KEY"));
        Preferences.Set("SAVE_KEY", "new");
        Preferences.Flush();
        Assert.Equal("{\"SAVE_KEY\":\"prec", File.ReadAllText(file + ".damaged"));
    }

    /// <summary>Some editors put an invisible mark before the text.</summary>
    [Fact]
    public void PreferencesThatAPlayerHasEditedAreRead()
    {
        File.WriteAllText(Preferences.FilePath, "{\"SAVE_KEY\":\"edited\"}", new UTF8Encoding(true));
        Assert.Equal("edited", Preferences.Get("SAVE_KEY"));
    }

    /// <summary>A copy is closed to this user when another one has run the game. A folder can't be read either.</summary>
    [Fact]
    public void ACopyThatCannotBeReadIsPassedOver()
    {
        Directory.CreateDirectory(LastGood.CopyOf(Preferences.FilePath));
        File.WriteAllText(LastGood.CopyOf(Preferences.FilePath) + ".2", "{\"SAVE_KEY\":\"copied\"}");
        Assert.Equal("copied", Preferences.Get("SAVE_KEY"));
        Assert.Equal(2, Preferences.Versions.Length);
    }

    [Fact]
    public void SecretsAreReadableHereOnly()
    {
        var stored = Secrets.Protect("花子の番号");
        Assert.DoesNotContain("花子", stored);
        Assert.NotEqual(stored, Secrets.Protect("花子の番号"));
        Assert.Equal("花子の番号", Secrets.Reveal(stored));
        Assert.Equal("plain entry", Secrets.Reveal("plain entry"));
        Assert.Equal("", Secrets.Reveal(stored[..^6] + "AAAAAA"));
        Assert.Equal("", Secrets.Reveal(stored[..12]));
        var key = Path.Combine(Storage.DataFolder, "key");
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(key));
        File.Delete(key);
        Assert.Equal("", Secrets.Reveal(stored));
    }

    /// <summary>It is a key as good as any other, and would take the place of its copy at the next login.</summary>
    [Fact]
    public void AKeyWithAFlippedBitGivesWayToItsCopy()
    {
        var stored = Secrets.Protect("花子の番号");
        LastGood.Keep(Secrets.KeyPath);
        var key = File.ReadAllBytes(Secrets.KeyPath);
        File.WriteAllBytes(Secrets.KeyPath, [.. key[..^1], (byte)(key[^1] ^ 1)]);
        Assert.Equal("花子の番号", Secrets.Reveal(stored));
        Assert.Equal(key, File.ReadAllBytes(Secrets.KeyPath));
    }

    [Fact]
    public void ResourcesAreFoundByPathAndType()
    {
        var root = Resources.Root;
        try
        {
            Resources.Root = folder;
            Resources.Register(".word", (name, bytes) =>
                bytes.Length == 0 ? throw new FormatException("empty") : name + "=" + Encoding.UTF8.GetString(bytes));
            Storage.Write(Path.Combine(folder, "Pkg/Hello.word"), "sake");
            Storage.Write(Path.Combine(folder, "Pkg/Broken.word"), "");
            Assert.Equal("Hello=sake", Resources.Load<string>("Pkg/Hello"));
            Assert.Null(Resources.Load<string>("Pkg/Broken"));
            Assert.Null(Resources.Load<string>("Pkg/None"));
            Assert.Null(Resources.Load<byte[]>("Pkg/Hello"));
            Storage.Write(Path.Combine(folder, "Pkg/Cut.bytes"), "sa");
            var fault = Assert.Throws<InvalidDataException>(() => Resources.Require<int>("Pkg/Cut", _ => throw new FormatException()));
            Assert.Contains("Pkg/Cut.bytes", fault.Message);
            Assert.True(Resources.Exists("Pkg/Hello") && !Resources.Exists("Pkg/None"));
        }
        finally
        {
            Resources.Root = root;
        }
    }
}
