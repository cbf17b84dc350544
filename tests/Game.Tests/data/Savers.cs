using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Threading;
using Engine;

namespace Game.Tests.Data;

/// <summary>Games that do nothing but save, in processes of their own, until they are killed.</summary>
static class Savers
{
    const string Variable = "GAME_TESTS_SAVE_IN";

    public static void KillWhileSaving(string[] folders)
    {
        var random = new Random(folders.Length);
        var games = folders.Select(Start).ToArray();
        foreach (var game in games)
        {
            using (game)
            {
                game!.StandardOutput.ReadLine(); // it has saved once
                Thread.Sleep(random.Next(12));
                game.Kill();
                Assert.True(game.WaitForExit(10_000));
            }
        }
    }

    static Process? Start(string folder)
    {
        var host = Environment.ProcessPath;
        string[] program = Path.GetFileNameWithoutExtension(host) == "dotnet" ? [typeof(Savers).Assembly.Location] : [];
        return Process.Start(new ProcessStartInfo(host!, program)
        {
            RedirectStandardOutput = true,
            Environment = { [Variable] = folder },
        });
    }

#pragma warning disable CA2255 // The test runner owns the program's entry; here it never gets that far.
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void SaveForEver()
    {
        if (Environment.GetEnvironmentVariable(Variable) is not { Length: > 0 } folder) return;
        Storage.DataFolder = folder;
        SaveLoad.Load();
        var deadline = Stopwatch.StartNew();
        for (var number = 1; deadline.Elapsed.TotalSeconds < 30; number++)
        {
            SaveLoad.Data.LastFieldId = SaveLoad.Data.LastRegionId = SaveLoad.Data.LastDeckNo = number;
            SaveLoad.Save();
            if (number == 1) Console.WriteLine("saving");
        }
        Environment.Exit(1);
    }
}
