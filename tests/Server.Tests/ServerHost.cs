using System.Runtime.CompilerServices;
using Engine;
using Formats;
using Popup;
using TestHost;

namespace Server.Tests;

/// <summary>The game's requests and holdings without its screens, against a server in this process, whose clock can be moved.</summary>
sealed class ServerHost : EngineHost
{
    readonly Config before = Config.Current;
    readonly string dataFolder = Storage.DataFolder;
    readonly GameServer server;

    public ServerHost([CallerMemberName] string test = "") : base(test: test)
    {
        Storage.DataFolder = Directory.CreateTempSubdirectory("server-tests-").FullName;
        World.Load();
        server = new GameServer(Storage.DataFolder);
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
    }

    public string Address => server.Address;

    /// <summary>The result of a request that must succeed.</summary>
    public TResult Ask<TResult>(Api<TResult> request) where TResult : Api.ResultBodyBase, new()
    {
        Until(() => request.Done || Popup.System.Active);
        Assert.True(request.Done, (Popup.System.Current as OneWindow)?.Text);
        return request.Result;
    }

    /// <summary>Creates an account and logs in with it, as the title does.</summary>
    public ServerHost Enter(string name = "はなこ")
    {
        UserData.UserID = Ask(new ApiCreate(name, "2000-02-29")).hash;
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

    protected override void End()
    {
        Clock.Offset = default;
        Popup.System.OnDestroy();
        WebUtility.ConnectClear();
        Network.System.ClearApi();
        Network.System.OnDestroy();
        ServerSetting.Destroy();
        server.Dispose();
        Config.Current = before;
        base.End();
        Directory.Delete(Storage.DataFolder, true);
        Storage.DataFolder = dataFolder;
    }
}
