using System.Threading.Tasks;

namespace Server.Tests;

/// <summary>A lost reply must not cost anything.</summary>
public class RepeatTests
{
    [Fact]
    public async Task CopiesOfARequestActOnce()
    {
        using var server = new TestServer();
        var player = await server.NewPlayer().Enter();
        var free = (await player.LogIn()).currency!.free;
        var box = await player.Ask<ApiUserPresentList.ResultData>(new ApiUserPresentList.SendData());
        var present = box.presents.First(present => present.item!.type == (int)Id.ITEM_TYPES.FREE_CURRENCY);
        var form = player.Form(new ApiPresentReceive.SendData { box_uid = present.uid });
        var together = await Task.WhenAll(Enumerable.Range(0, 20).Select(_ => player.Post<ApiPresentReceive.ResultData>(form)));
        form["retry"] = "3";
        var later = await player.Post<ApiPresentReceive.ResultData>(form);

        Assert.All(together, answer => Assert.Equal(later.Bytes, answer.Bytes));
        var received = player.Read<ApiPresentReceive.ResultData>(later);
        Assert.Equal(free + present.item!.qty, received.reward!.currency![0].free);
        Assert.Equal(free + present.item.qty, (await player.LogIn()).currency!.free);
        Assert.Equal(
            ResultCode.ERROR_API,
            await player.Try<ApiPresentReceive.ResultData>(new ApiPresentReceive.SendData { box_uid = present.uid }));
    }

    [Fact]
    public async Task CopiesOfACreationMakeOneAccount()
    {
        using var server = new TestServer();
        var form = server.NewPlayer().Form(new ApiCreate.SendData { name = "はなこ", birthday = "" });
        var answers = await Task.WhenAll(Enumerable.Range(0, 5).Select(_ => server.NewPlayer().Post<ApiCreate.ResultData>(form)));
        Assert.Single(answers.Select(answer => server.NewPlayer().Read<ApiCreate.ResultData>(answer).hash).Distinct());
    }

    [Fact]
    public async Task ARefusalIsJudgedAnew()
    {
        using var server = new TestServer();
        var player = await server.NewPlayer().Enter();
        var form = player.Form(new ApiHomeLoad.SendData());
        var session = player.Session;
        await player.LogIn();
        var refused = await player.Post<ApiHomeLoad.ResultData>(form);
        Assert.Throws<InvalidOperationException>(() => player.Read<ApiHomeLoad.ResultData>(refused));
        form["session_id"] = player.Session;
        Assert.NotEqual(session, player.Session);
        player.Read<ApiHomeLoad.ResultData>(await player.Post<ApiHomeLoad.ResultData>(form));
    }
}
