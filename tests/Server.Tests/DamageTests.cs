using System.Diagnostics;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;

namespace Server.Tests;

/// <summary>No damaged file costs an account, nor more than the last seconds of play.</summary>
public sealed class DamageTests : IDisposable
{
    const string Database = "accounts.db", Log = "accounts.db-wal";

    readonly string folder = Directory.CreateTempSubdirectory("server-tests-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public async Task NoDamagedSectorCostsTheAccount()
    {
        const int Sector = 512;
        string hash, state;
        using (var server = new TestServer(folder))
        {
            hash = (await server.NewPlayer().Enter()).Hash;
            state = server.StateOf(hash);
        }
        var path = Path.Combine(folder, Database);
        var sound = File.ReadAllBytes(path);

        // The state can still be parsed, but tells of another credit.
        var credit = sound.AsSpan().IndexOf("\"Credit\":5"u8) + "\"Credit\":".Length;
        var damages = new List<byte[]> { Damaged(credit, 1, (byte)'6') };
        for (var start = 0; start < sound.Length; start += Sector)
            if (sound.AsSpan(start, Sector).ContainsAnyExcept((byte)0)) damages.Add(Damaged(start, Sector, 0));
        Assert.All(damages, damaged =>
        {
            File.WriteAllBytes(path, damaged);
            using var store = new Store(path);
            var account = store.ReadAccount(store.FindLogin(Accounts.KeyOf(hash)).Value);
            Assert.Equal(state, JsonSerializer.Serialize(account, StateJson.Default.Account));
        });

        byte[] Damaged(int start, int length, byte with)
        {
            var bytes = sound.ToArray();
            bytes.AsSpan(start, length).Fill(with);
            return bytes;
        }
    }

    /// <summary>Each of the two files is lost in a folder that is copied while the server runs.</summary>
    [Fact]
    public void WhatWasSavedOutlivesEitherFileWithoutAnotherRequest()
    {
        using var store = new Store(Path.Combine(folder, Database), betweenCopies: TimeSpan.FromSeconds(1));
        var account = new Account { Number = 1, Login = Accounts.KeyOf("id") };
        // A new account and a paid pack are safe at once, everything else soon.
        Save("new");
        Assert.All(NamesAfterDamage(), name => Assert.Equal("new", name));
        Save("paid", order: "order");
        Assert.All(NamesAfterDamage(), name => Assert.Equal("paid", name));
        Save("later");
        var start = Stopwatch.GetTimestamp();
        while (NamesAfterDamage().Any(name => name != "later"))
        {
            Assert.True(Stopwatch.GetElapsedTime(start).TotalSeconds < 10, "The change stays in one file.");
            Thread.Sleep(50);
        }

        void Save(string name, string order = null)
        {
            account.Name = name;
            store.Save([account], 1, new Reply(name, [1]), null, order);
        }
    }

    List<string> NamesAfterDamage()
    {
        var names = new List<string>();
        foreach (var file in new[] { Database, Log })
            foreach (var how in new[] { "missing", "cut", "zeroed" })
            {
                var copy = Directory.CreateTempSubdirectory("server-tests-").FullName;
                foreach (var each in new[] { Database, Log, "backup/" + Database })
                {
                    Directory.CreateDirectory(Path.Combine(copy, "backup"));
                    var bytes = File.ReadAllBytes(Path.Combine(folder, each));
                    if (each == file) bytes = how == "cut" ? bytes[..(bytes.Length / 2)] : new byte[bytes.Length];
                    if (each != file || how != "missing") File.WriteAllBytes(Path.Combine(copy, each), bytes);
                }
                using (var store = new Store(Path.Combine(copy, Database))) names.Add(store.ReadAccount(1).Name);
                Directory.Delete(copy, true);
            }
        return names;
    }
}
