using Game.Tests.Net;
using Network;
using static Game.Tests.Net.ScriptedServer;

namespace Game.Tests.Data;

/// <summary>What the holdings themselves ask the server.</summary>
public class RequestTests
{
    const int Flag = (int)Id.TUTORIAL_FLAGS.CHARA_SUMMON_01;

    [Fact]
    public void AStepCountsOnceTheServerHasAgreed()
    {
        var server = new ScriptedServer(Refuse(ResultCode.ERROR_API, "no", "x"), Ok(new ApiTutorialComplete.ResultData()));
        using var game = new NetHost(server);
        World.Begin();
        var answers = new List<string>();
        UserData.Tutorial.Complete(Flag, () => answers.Add("done"), () => answers.Add("given up"));
        game.Answer().Until(() => answers.Count == 1);
        Assert.False(UserData.Tutorial.Check(Flag));

        UserData.Tutorial.Complete(Flag, () => answers.Add("done"));
        game.Until(() => answers.Count == 2);
        Assert.True(UserData.Tutorial.Check(Flag));
        UserData.Tutorial.Complete(Flag, () => answers.Add("again"));
        game.Step(5);
        Assert.Equal(["given up", "done"], answers);
        Assert.Equal([Flag, Flag], server.Requests.Select(sent => sent.Record<ApiTutorialComplete.SendData>().tutorial_flag_id));
    }

    [Fact]
    public void MarksClearedTogetherGoOutTogether()
    {
        var server = new ScriptedServer();
        using var game = new NetHost(server);
        World.Begin();
        UserData.Chara.SetData([World.Chara(1), World.Chara(2), World.Chara(3)]);
        UserData.Chara[1].IsNew = UserData.Chara[3].IsNew = true;
        foreach (var uid in new[] { 3, 1, 2, 3 }) UserData.Chara[uid].NewFlagDown();
        UserData.Chara.NewFlagDownApi();
        UserData.Chara.NewFlagDownApi();
        game.Until(() => !Network.System.Active);
        var sent = Assert.Single(server.Requests);
        Assert.Equal([3, 1], sent.Record<ApiCharaNewFlagDown.SendData>().chara_uids);
        Assert.False(UserData.Chara[3].IsNew);
    }
}
