using System.Net.Http;
using System.Threading.Tasks;

namespace Server.Tests;

/// <summary>The server may end at any moment; players send again what got no answer.</summary>
public class KillTests
{
    const int Servers = 5, KillsOfEach = 10, Dice = 1_000_000;

    [Fact]
    public async Task AKilledServerLosesNothingAndChargesOnce()
    {
        var all = new List<(string Folder, Roller[] Rollers)>();
        for (var i = 0; i < Servers; i++)
        {
            var folder = Directory.CreateTempSubdirectory("server-tests-").FullName;
            all.Add((folder, await Prepare(folder)));
        }
        await Task.WhenAll(all.Select(one => KillAgainAndAgain(one.Folder, one.Rollers)));
    }

    static async Task KillAgainAndAgain(string folder, Roller[] rollers)
    {
        var next = new LocalServer(folder);
        for (var kill = 0; kill < KillsOfEach; kill++)
        {
            using var server = next;
            while (!server.Done) await Task.Delay(5);
            // The next one waits until the accounts are free.
            next = new LocalServer(folder);
            var answers = rollers.Sum(roller => roller.Rolls);
            var rolling = rollers.Select(roller => Task.Run(() => roller.Roll(server.Address))).ToArray();
            while (rollers.Sum(roller => roller.Rolls) == answers && !rolling.All(task => task.IsCompleted)) await Task.Delay(1);
            await Task.Delay(Random.Shared.Next(30));
            server.Kill();
            await Task.WhenAll(rolling);
        }
        next.Dispose();
        Assert.All(rollers, roller => Assert.True(roller.Rolls > 0));
        // The file keeps the replies that may be asked for again, and not those of a whole life.
        using (var store = new Store(Path.Combine(folder, "accounts.db")))
            for (var number = 1; number <= rollers.Length; number++)
                Assert.InRange(store.ReadReplies(number).Count, 1, 8);
        Directory.Delete(folder, true);
    }

    /// <summary>Accounts with a summoned character whose values may be rolled again, for a die each time.</summary>
    static async Task<Roller[]> Prepare(string folder)
    {
        Roller[] rollers;
        using (var server = new TestServer(folder))
            rollers = await Task.WhenAll(Enumerable.Range(0, 4).Select(async _ => new Roller(await server.NewPlayer().Enter())));
        using var store = new Store(Path.Combine(folder, "accounts.db"));
        for (var number = 1; number <= rollers.Length; number++)
        {
            var account = store.ReadAccount(number);
            account!.Rerolls[account.Charas[0].uid] = 0;
            var dice = Rule.Constant(Id.CONSTANTS.INDIVIDUAL_VALUE_REROLL_ITEM);
            account.Items.Find(item => item.iid == dice)!.qty = Dice;
            store.Save([account], 0, null, null);
        }
        return rollers;
    }

    /// <summary>Rolls as long as the server answers, and knows what each answer must say.</summary>
    sealed class Roller(Player player)
    {
        ApiTutorialReroll.SendData roll = null!;
        Dictionary<string, string>? unanswered = null!;

        public int Rolls { get; private set; }

        public async Task Roll(string address)
        {
            player.Address = address;
            while (true)
            {
                try
                {
                    roll ??= new()
                    {
                        chara_uid = (await player.Ask<ApiUserCharaList.ResultData>(new ApiUserCharaList.SendData())).charas[0].uid,
                        item_uid = (await player.Ask<ApiUserItemList.ResultData>(new ApiUserItemList.SendData()))
                            .items.First(item => item.qty == Dice).uid,
                    };
                    unanswered ??= player.Form(roll);
                    var result = player.Read<ApiTutorialReroll.ResultData>(await player.Post<ApiTutorialReroll.ResultData>(unanswered));
                    unanswered = null;
                    Rolls++;
                    Assert.Equal((Rolls, Dice - Rolls), (result.reroll_count, result.item!.qty));
                }
                catch (HttpRequestException)
                {
                    return;
                }
            }
        }
    }
}
