using System.Diagnostics;
using System.Threading.Tasks;
using Network;
using Server;
using PlayHost;

/// <summary>
/// The game server from outside: logins for each second of processor time, and how long 50 players at once wait.
/// </summary>
public static class ServerRuns
{
    const int Players = 50, Logins = 20, Seconds = 5, LongestPause = 200;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("server-bench-").FullName;
        using (var server = new LocalServer(folder)) Measure(server).GetAwaiter().GetResult();
        Directory.Delete(folder, true);
    }

    static async Task Measure(LocalServer server)
    {
        var players = await Task.WhenAll(Enumerable.Range(0, Players).Select(_ => new Player(server.Address).Enter()));
        await Task.WhenAll(players.Select(LogIn));
        var work = server.ProcessorTime;
        var start = Stopwatch.GetTimestamp();
        await Task.WhenAll(players.Select(async player =>
        {
            for (var i = 0; i < Logins; i++) await LogIn(player);
        }));
        work = server.ProcessorTime - work;
        var here = Players * Logins / Stopwatch.GetElapsedTime(start).TotalSeconds;
        var onOneCore = Math.Round(Players * Logins / work.TotalSeconds);
        TimedRun.Row("logins with their fetches, a second on one core", onOneCore, "", $"{here:F0} here");

        var waits = (await Task.WhenAll(players.Select(Play))).SelectMany(all => all).Order().ToArray();
        TimedRun.Row(
            $"an answer with {Players} players at once", waits[waits.Length / 2], "ms",
            $"99 of 100 within {waits[waits.Length * 99 / 100]:F1} ms, {waits.Length / Seconds} requests a second");
    }

    static async Task LogIn(Player player)
    {
        await player.LogIn();
        await player.FetchAll();
    }

    /// <summary>Half of the requests change the account. Every wait in milliseconds.</summary>
    static async Task<List<double>> Play(Player player)
    {
        var waits = new List<double>();
        var end = Stopwatch.GetTimestamp() + Seconds * Stopwatch.Frequency;
        var chara = (await player.Ask<ApiUserCharaList.ResultData>(new ApiUserCharaList.SendData())).charas[0].uid;
        while (Stopwatch.GetTimestamp() < end)
        {
            await Task.Delay(Random.Shared.Next(LongestPause));
            var start = Stopwatch.GetTimestamp();
            if (waits.Count % 2 == 0)
                await player.Ask<ApiCharaFavorite.ResultData>(new ApiCharaFavorite.SendData
                {
                    chara_uid = chara,
                    is_favorite = waits.Count % 4 == 0,
                });
            else await player.Ask<ApiHomeLoad.ResultData>(new ApiHomeLoad.SendData());
            waits.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return waits;
    }
}
