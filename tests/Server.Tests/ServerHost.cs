using System.Runtime.CompilerServices;
using Engine;
using Popup;
using TestHost;

namespace Server.Tests;

/// <summary>The game's requests and holdings without its screens, against a server in this process, whose clock can be moved.</summary>
sealed class ServerHost : EngineHost
{
    public ServerHost([CallerMemberName] string test = "") : base(test: test)
    {
        Server = new();
        Storage.DataFolder = Directory.CreateTempSubdirectory("server-tests-").FullName;
        Scenes.Register("Restart", () => { });
        var root = new SceneObject("Root");
        root.KeepOverScenes();
        Qv.Sys.Create(root);
        Qv.Fade.In(0);
        UserText.Init();
        ServerSetting.Create();
        Popup.System.Init();
        Network.System.Init();
        SaveLoad.Data = new();
        UserData.Init();
        ChallengeProgress.Init();
    }

    public TestServer Server { get; }

    /// <summary>The result of a request that must succeed.</summary>
    public TResult Ask<TResult>(Api<TResult> request) where TResult : Api.ResultBodyBase, new()
    {
        Until(() => request.Done || Popup.System.Active);
        Assert.True(request.Done, (Popup.System.Current as OneWindow)?.Text);
        return request.Result;
    }

    /// <summary>The text of the window about a request that must fail. The window is put away and the request forgotten.</summary>
    public string Refused(Api request)
    {
        Until(() => request.Done || Popup.System.Active);
        Assert.False(request.Done);
        var text = ((OneWindow)Popup.System.Current!).Text;
        Popup.System.Restart();
        Network.System.ClearApi();
        Network.System.Error = false;
        return text;
    }

    /// <summary>Creates an account and logs in with it, as the title does.</summary>
    public ServerHost Enter(string name = "はなこ", bool tutorial = false)
    {
        UserData.UserID = Ask(new ApiCreate(name, "2000-02-29")).hash;
        if (!tutorial) AccountSetup.SkipTutorial(Server.Address, UserData.UserID);
        return LogIn();
    }

    /// <summary>Logs in and fetches everything.</summary>
    public ServerHost LogIn()
    {
        var done = false;
        CallApi.Login(() => done = true);
        Until(() => done || Popup.System.Active);
        Assert.True(done, (Popup.System.Current as OneWindow)?.Text);
        return this;
    }

    /// <summary>Changes the account by debug requests, then logs in again.</summary>
    public ServerHost With(Action<AccountSetup> change)
    {
        change(new AccountSetup(Server.Address, UserData.UserID));
        UserData.Init();
        return LogIn();
    }

    /// <summary>Fails unless the holdings equal those of a fresh login.</summary>
    public ServerHost CheckHoldings()
    {
        Assert.Null(FreshLogin.FirstDifference(Server.Address));
        return this;
    }

    protected override void End()
    {
        Popup.System.OnDestroy();
        WebUtility.ConnectClear();
        Network.System.ClearApi();
        Network.System.OnDestroy();
        ServerSetting.Destroy();
        Server.Dispose();
        base.End();
        Directory.Delete(Storage.DataFolder, true);
    }
}
