using System.Runtime.CompilerServices;
using System.Text;
using Engine;
using Formats;
using Game.Tests.Ui;
using Popup;
using TestHost;

namespace Game.Tests.Net;

/// <summary>The request queue with its windows against a scripted server; no screens.</summary>
sealed class NetHost : EngineHost
{
    readonly ScriptedServer server;

    public NetHost(ScriptedServer server, [CallerMemberName] string test = "") : base(test: test)
    {
        this.server = server;
        Config.Current = Config.Current.At(server.Address);
        Storage.DataFolder = Directory.CreateTempSubdirectory("game-tests-").FullName;
        Scenes.Register("Restart", () => { });
        var root = new SceneObject("Root");
        root.KeepOverScenes();
        Qv.Sys.Create(root);
        Qv.Fade.In(0);
        NameTexts();
        ServerSetting.Create();
        Popup.System.Init();
        LoaderScreen.Init();
        Network.System.Init();
    }

    /// <summary>The text of the window that waits for an answer.</summary>
    public string Window()
    {
        Until(() => Popup.System.Active);
        return ((OneWindow)Popup.System.Current!).Text;
    }

    /// <summary>Presses a button of the window: the right one of two, or the only one.</summary>
    public NetHost Answer(bool right = true)
    {
        Fingers.Answer(this, right);
        return this;
    }

    public void UntilRestart() => Until(() => Scenes.Active == "Restart");

    /// <summary>Each packaged text is its own name.</summary>
    static void NameTexts()
    {
        var load = Qv.BinaryReader.LoadResource;
        var names = Enum.GetNames<Id.USER_TEXT>().Select(name => $$"""{"ja":"{{name}}"}""");
        Qv.BinaryReader.LoadResource = _ => Encoding.UTF8.GetBytes($"[{string.Join(',', names)}]");
        UserText.Init();
        Qv.BinaryReader.LoadResource = load;
    }

    protected override void End()
    {
        LoaderScreen.OnDestroy();
        Popup.System.OnDestroy();
        WebUtility.ConnectClear();
        Network.System.ClearApi();
        Network.System.OnDestroy();
        ServerSetting.Destroy();
        base.End();
        Directory.Delete(Storage.DataFolder, true);
        server.Dispose();
    }
}
