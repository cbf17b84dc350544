/*
 * Clears the downloaded files from the title and checks that the game starts anew within the same
 * process. Each test first brings a device home once, so that there is something to delete. The
 * first compares the living components and tasks after two clears and then plays on with the same
 * player. The second makes each downloaded file undeletable in turn and expects the game to reach
 * home all the same.
 */
using System.Diagnostics;
using System.Reflection;
using TestHost;

namespace Game.Tests.Play;

/// <summary>The game begins anew without a new program.</summary>
public sealed class RestartTests
{
    [Fact]
    public void ACacheClearDeletesWhatWasDownloadedAndNothingElse()
    {
        var device = GameHost.NewDevice();
        GameHost.AtHome(device).Dispose();
        using var game = new GameHost(device);
        game.UntilTitle().Tap("CacheButton").Answer(right: false).UntilTitle();
        ClearCache();
        Assert.False(Directory.Exists(Path.Combine(device, Qvam.Loader.FOLDER)));
        // Counted at the title after one clear and again after a second, so that both counts are
        // taken in the same state and any difference is something left over.
        var living = Living();
        ClearCache();
        Assert.Equal(living, Living());
        // The question about the download comes again because the files are gone, while the
        // player's name further down shows that the account was kept.
        game.Tap("Tap");
        Assert.Contains("MB", game.Message);
        game.Answer().UntilScene("Home");
        Assert.Equal("はなこ", UserData.Player.UserName);
        // It was deleted once, and not with every restart.
        game.StartAgain().UntilScene("Home");

        void ClearCache() => game.Tap("CacheButton").Answer().UntilScene("Restart").UntilTitle();
    }

    /// <summary>A virus scanner may hold any of the files for a moment.</summary>
    [Fact]
    public void ADownloadThatCannotBeDeletedStopsNothing()
    {
        var device = GameHost.NewDevice();
        GameHost.AtHome(device).Dispose();
        var files = Directory.GetFiles(Path.Combine(device, Qvam.Loader.FOLDER));
        Assert.NotEmpty(files);
        foreach (var file in files)
        {
            using var game = new GameHost(device, Path.GetFileName(file)).ExpectError(file);
            game.UntilTitle().Tap("CacheButton").Answer().UntilScene("Restart");
            // The file is held only once the restart has begun. Where that is not possible the
            // test is skipped, not failed.
            Assert.SkipUnless(Hold(file, '+'), "needs the right to make a file immutable");
            try
            {
                game.UntilScene("Terms");
            }
            finally
            {
                // Released even when the wait fails, since an immutable file would stay on the
                // disk and could not be removed with the device's folder.
                Hold(file, '-');
            }
            game.UntilTitle().Tap("Tap").Answer().UntilScene("Home");
        }

        static bool Hold(string file, char sign)
        {
            if (!OperatingSystem.IsLinux()) return false;
            using var change = Process.Start("sh", ["-c", $"chattr {sign}i '{file}'"]);
            change.WaitForExit();
            return change.ExitCode == 0;
        }
    }

    /// <summary>Objects and tasks: what a restart forgot to end would be there twice.</summary>
    static (int Components, int Tasks) Living()
    {
        const BindingFlags hidden = BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;
        var next = typeof(Qv.Task).GetField("next_", hidden);
        var first = typeof(Qv.Task).GetField("entry_", hidden)!.GetValue(null);
        var tasks = 0;
        // The tasks form a ring that leads back to its entry. The walk starts behind the entry and
        // ends on reaching it, so the entry itself is not counted and an empty ring gives 0.
        for (var task = next!.GetValue(first); task != first; task = next.GetValue(task)) tasks++;
        return (EngineHost.Components.Count, tasks);
    }
}
