using Network;
using static Game.Tests.Net.ScriptedServer;

namespace Game.Tests.Net;

public class RequestTests
{
    [Fact]
    public void ARequestIsAFormWhoseBodyOnlyTheServerCanRead()
    {
        var server = new ScriptedServer(Ok(new ApiDeckNameChange.ResultData { success = true }));
        using var game = new NetHost(server);
        Network.System.SetUserId("account");
        Network.System.SetSessionId("session");
        var request = new ApiDeckNameChange(7, "酒蔵");
        Assert.False(request.Result.success);
        game.Until(() => request.Done);

        Assert.True(request.Result.success);
        var sent = server.Requests.Single();
        Assert.Equal(("user_deck/change_name", "iv hash date retry session_id body"), (sent.Path, sent.Fields));
        Assert.Equal(("account", "session", "0"), (sent["hash"], sent["session_id"], sent["retry"]));
        Assert.Matches("^[0-9a-zA-Z]{32}$", sent["iv"]);
        Assert.Matches("^20[0-9]{15}$", sent["date"]);
        Assert.Equal((7, "酒蔵"), (sent.Record<ApiDeckNameChange.SendData>().deck_uid, sent.Record<ApiDeckNameChange.SendData>().name));
    }

    public static TheoryData<string, Answer> Failures => new()
    {
        { "dropped", _ => null! },
        { "half an envelope", _ => "HTTP/1.1 200 -\r\nContent-Length: 90\r\n\r\n\u0083"u8.ToArray() },
        { "garbage", Bytes("<html>"u8.ToArray()) },
        { "empty", Bytes([]) },
        { "an error with a good body", Bytes(Wire.Encode(new Api.CommonResultData()), 500) },
        { "no content", Bytes([], 204) },
        { "a body that is no cipher", Bytes(Wire.Encode(new Api.CommonResultData { body = "AAAA" })) },
        { "a body that is no record", request => Ok(new ApiHomeLoad.SendData())(request) },
    };

    [Theory]
    [MemberData(nameof(Failures))]
    public void AFailedTransferIsSentAgainUnchanged(string what, Answer failure)
    {
        var server = new ScriptedServer(failure, failure, Ok(new ApiGetServerTime.ResultData { time = what }));
        using var game = new NetHost(server);
        var request = new ApiGetServerTime();
        for (var i = 0; i < 2; i++)
        {
            Assert.Equal(UserText.WEB_NORMAL_ERROR_TEXT, game.Window());
            Assert.True(Network.System.Error);
            game.Answer();
        }
        game.Until(() => request.Done);

        Assert.Equal(what, request.Result.time);
        Assert.Equal(["0", "1", "2"], server.Requests.Select(sent => sent["retry"]));
        Assert.Single(server.Requests.Select(sent => (sent["iv"], sent["date"], sent["body"])).Distinct());
        Assert.False(Network.System.Active || Network.System.Error);
    }

    [Fact]
    public void TheVersionCheckNeverCountsItsRepeats()
    {
        var server = new ScriptedServer(Bytes([], 500), Ok(new ApiCheckVersion.ResultData()));
        using var game = new NetHost(server);
        var request = new ApiCheckVersion();
        game.Answer().Until(() => request.Done);
        Assert.Equal(["0", "0"], server.Requests.Select(sent => sent["retry"]));
    }

    public static TheoryData<int, string, Id.USER_TEXT?> FatalCodes => new()
    {
        { 1, null!, Id.USER_TEXT.START_UP_MAINTENANCE },
        { 1, "Until noon", null },
        { 2, "ignored", Id.USER_TEXT.WEB_RESTART_TEXT },
        { 3, null!, Id.USER_TEXT.WEB_RESTART_TEXT },
        { 4, null!, Id.USER_TEXT.WEB_RESTART_TEXT },
        { 1000, null!, Id.USER_TEXT.WEB_RETRY_ERROR_TEXT },
        { 1001, null!, Id.USER_TEXT.WEB_USER_ERROR_TEXT },
        { 1002, null!, Id.USER_TEXT.WEB_UESR_BAN_TEXT },
        { 1003, null!, Id.USER_TEXT.WEB_RESTART_TEXT },
        { 2000, null!, Id.USER_TEXT.WEB_PURCHASE_ERROR_TEXT },
        { 9000, "Something else", null },
        { 9001, null!, Id.USER_TEXT.WEB_OTHER_DEVICE_ERROR_TEXT },
        { 9002, null!, Id.USER_TEXT.WEB_DATE_CHANGE_ERROR_TEXT },
        { 12345, "", Id.USER_TEXT.WEB_RESTART_TEXT },
    };

    /// <summary>Also in a paused battle, where game time stands still.</summary>
    [Theory]
    [MemberData(nameof(FatalCodes))]
    public void AFatalCodeLeadsBackToTheStartWithoutARequestLeft(int code, string message, Id.USER_TEXT? text)
    {
        using var game = new NetHost(new ScriptedServer(Refuse((ResultCode)code, message)));
        Network.System.SetSessionId("session");
        var calls = 0;
        WebUtility.Connect(new ApiHomeLoad(), _ => calls++, () => calls++);
        WebUtility.Connect(new ApiHomeLoad(), _ => calls++, () => calls++);
        Engine.Time.Scale = 0;
        Assert.Equal(text is { } id ? UserText.Get(id) : message, game.Window());
        game.Answer().UntilRestart();
        Assert.False(Network.System.Active || Network.System.Error);
        Assert.Equal(0, calls);
    }

    [Theory]
    [InlineData("Not today", "Not today\nE7")]
    [InlineData("", null)]
    public void AnErrorOfTheServerIsTriedAgainOrGivenUp(string message, string text)
    {
        var server = new ScriptedServer(Refuse(ResultCode.ERROR_API, message, "E7"), Refuse(ResultCode.ERROR_API, message, "E7"));
        using var game = new NetHost(server);
        var log = "";
        WebUtility.Connect(new ApiHomeLoad(), _ => log += "done ", () => log += "given up ");
        WebUtility.Connect(new ApiDeleteCache(), _ => log += "next");
        Assert.Equal(text ?? UserText.WEB_API_ERROR_TEXT + "\nE7", game.Window());
        game.Answer(right: false);
        game.Answer(right: true);
        game.Until(() => !Network.System.Active).Step();
        Assert.Equal("given up next", log);
        Assert.Equal(["home/load 0", "home/load 1", "user/delete_cache 0"], server.Requests.Select(sent => $"{sent.Path} {sent["retry"]}"));
    }

    [Fact]
    public void GivingUpWithoutAnOwnActionBeginsTheGameAnew()
    {
        using var game = new NetHost(new ScriptedServer(Refuse(ResultCode.ERROR_API, "No", "1")));
        var request = new ApiHomeLoad();
        game.Answer().UntilRestart();
        Assert.True(request.Error);
    }

    [Fact]
    public void AReplyWithoutAnythingOfItsOwnMayBeUnreadable()
    {
        using var game = new NetHost(new ScriptedServer(Ok(), Bytes(Wire.Encode(new Api.CommonResultData { body = "?" }))));
        var requests = new Api[] { new ApiEquipFood(1, []), new ApiBattleCancel(1) };
        game.Until(() => requests.All(request => request.Done), steps: 200);
        Assert.Null(((ApiEquipFood)requests[0]).Result.chals);
    }

    [Fact]
    public void RequestsGoOneByOneAndTheNextCarriesTheNewSession()
    {
        var server = new ScriptedServer(
            Ok(new ApiLogin.ResultData { session_id = "fresh" }),
            Ok(new ApiHomeLoad.ResultData()),
            Ok(new ApiCharaExtension.ResultData()));
        using var game = new NetHost(server);
        var log = "";
        foreach (var request in new Api[] { new ApiLogin("me"), new ApiHomeLoad(), new ApiCharaExtension() })
            WebUtility.Connect(request, done => log += $"{server.Requests.Count}{done.GetType().Name} ");
        game.Until(() => !Network.System.Active);
        Assert.Equal("1ApiLogin 2ApiHomeLoad 3ApiCharaExtension ", log);
        Assert.Equal(["me ", "me fresh", "me fresh"], server.Requests.Select(sent => $"{sent["hash"]} {sent["session_id"]}"));
    }

    [Fact]
    public void TheBootstrapServiceHasAnAddressOfItsOwn()
    {
        var service = new ScriptedServer(Ok(new ApiGetProjectUrl.ResultData()));
        using var game = new NetHost(service);
        using var server = new ScriptedServer(Ok(new ApiCheckVersion.ResultData()));
        var bootstrap = new ApiGetProjectUrl();
        game.Until(() => bootstrap.Done);
        ServerSetting.ProjectManagerSet(server.Address, "", "");
        var check = new ApiCheckVersion();
        game.Until(() => check.Done);
        Assert.Equal(("api/get_project_url", "sys/check_version"), (service.Requests.Single().Path, server.Requests.Single().Path));
    }

    [Fact]
    public void TouchesRestUntilTheReplyEvenInAPausedBattle()
    {
        using var game = new NetHost(new ScriptedServer());
        Icon.Touch = false;
        Engine.Time.Scale = 0;
        var request = new ApiDeleteCache();
        game.Until(() => !Qv.Touch.Enable);
        game.Until(() => request.Done).Step();
        Assert.True(Qv.Touch.Enable);
        Icon.Touch = true;
    }

    [Fact]
    public void APollAsksAgainUntilItsResultIsAcceptedAndEndsAlone()
    {
        var server = new ScriptedServer();
        using var game = new NetHost(server);
        var times = new List<float>();
        var poll = new ApiAsync(
            new ApiDeleteCache(),
            _ => { if (times.Count < server.Requests.Count) times.Add(Engine.Time.SinceStart); return times.Count == 3; },
            5);
        game.Until(() => poll.IsDone).Step(200);
        Assert.Equal(3, server.Requests.Count);
        // The answers may come late, but never before their polls.
        Assert.True(times[1] > 4.9f && times[2] > 9.9f, $"polls answered at {string.Join(' ', times)} s");

        var log = "";
        var given = new ApiAsync(new ApiDeleteCache(), _ => false, 5);
        WebUtility.Connect(given.Api!, _ => log += "dropped ");
        WebUtility.Connect(new ApiBattleCancel(1), _ => log += "kept ");
        given.Delete();
        game.Until(() => !Network.System.Active).Step(200);
        Assert.Equal("kept ", log);
        poll.Delete();
    }
}
