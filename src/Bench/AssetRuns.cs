using System.Diagnostics;
using System.Threading;
using Engine;
using PlayHost;
using Qvam;

/// <summary>Installing and reading many items as a player waits for it, at 30 frames a second.</summary>
public static class AssetRuns
{
    const int Items = 2000, Size = 32 * 1024, Read = 500, Frame = 1000 / 30;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        using var server = new AssetServer();
        var random = new Random(1);
        var body = new byte[Size];
        for (var i = 0; i < Items; i++)
        {
            random.NextBytes(body);
            server.Add(Group.Bytes, i, $"item{i}", AssetServer.Bundle(body));
        }
        server.Publish();

        App.Start(new HeadlessPlatform(64, 36));
        Qv.Sys.Create(new SceneObject("root"));
        Qvam.Loader.Create(server.Address, folder, () => throw new InvalidOperationException(Qvam.Loader.ErrorText));
        Wait(() => Qvam.Loader.Active);

        Print($"{Items} items of {Size / 1024} KB, installed from this machine", () =>
        {
            Downloader.Create().Start();
            Wait(() => Installer.Installed && !Installer.Installing);
        });
        Print("floor: the same bytes copied into one file", () =>
        {
            using var copy = new FileStream(Path.Combine(folder, "copy"), FileMode.Create);
            for (var i = 0; i < Items; i++) copy.Write(body);
            Engine.Storage.FlushToDisk(copy);
        });
        Print($"{Read} items read, checked and unpacked", () =>
        {
            var requests = Enumerable.Range(0, Read)
                .Select(i => Qvam.AssetBundle.Bytes.Create(Group.Bytes, i))
                .ToArray();
            Wait(() => requests.All(request => !request.Loading));
        });
        App.Shutdown();
        Directory.Delete(folder, true);
    }

    static void Wait(Func<bool> done)
    {
        while (!done())
        {
            App.Step();
            Thread.Sleep(Frame);
        }
    }

    static void Print(string what, Action run)
    {
        var watch = Stopwatch.StartNew();
        run();
        Console.WriteLine($"{what,-60} {watch.Elapsed.TotalMilliseconds,8:F0} ms");
    }
}
