using System.Runtime.CompilerServices;
using System.Text;
using Engine;
using Qvam;
using TestHost;

namespace Game.Tests.Assets;

/// <summary>The asset manager and the loaders against a server of a test, with a data folder that outlives a restart.</summary>
class AssetHost : EngineHost
{
    readonly AssetServer server;
    readonly string folder = Directory.CreateTempSubdirectory("assets").FullName;

    public AssetHost(AssetServer server, bool start = true, [CallerMemberName] string test = "") : base(test: test)
    {
        this.server = server;
        var root = new SceneObject("Root");
        root.KeepOverScenes();
        Qv.Sys.Create(root);
        Qv.Fade.In(0);
        Scenes.Register("Next", () => { });
        if (start) Start();
    }

    /// <summary>Every error since the last <see cref="Retry"/>, in order.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>Errors open the game's own window.</summary>
    public bool UseErrorMessage { get; set; }

    public string DataFile => Path.Combine(folder, "data", Setting.DATA_FILE);

    public string FileOf(string name) => Path.Combine(folder, "data", name);

    /// <summary>Starts the manager, after an earlier one has ended, and waits for it.</summary>
    public AssetHost Start()
    {
        Create();
        Until(() => Qvam.Loader.Active);
        global::Loader.System.Init();
        return this;
    }

    public void Create()
    {
        server.Asked.Clear();
        Qvam.Loader.Create(server.Address, folder, () =>
        {
            Errors.Add(Qvam.Loader.ErrorText!);
            if (UseErrorMessage) ErrorMessage.Callback();
        });
    }

    /// <summary>As if the program had been killed: nothing more is written.</summary>
    public AssetHost Kill()
    {
        global::Loader.System.OnDestroy();
        Qvam.Loader.Delete();
        Step();
        return this;
    }

    public string Error()
    {
        Until(() => Qvam.Loader.Error);
        Step(3);
        return Assert.Single(Errors);
    }

    public AssetHost Retry()
    {
        Errors.Clear();
        Qvam.Loader.RetryError();
        return this;
    }

    public AssetHost InstallAll()
    {
        Downloader.Create().Start();
        Until(() => Installer.Installed && !Installer.Installing, 3000);
        return this;
    }

    public string Text(int group, int id)
    {
        var bytes = Qvam.AssetBundle.Bytes.Create(group, id);
        Until(() => !bytes.Loading);
        return Encoding.UTF8.GetString(bytes.Asset!);
    }

    /// <summary>What the server was asked for since the last start, without the list.</summary>
    public string Fetched => string.Join(' ', server.Asked.Where(name => name is not ("hash" or "list")));

    protected override void End()
    {
        Kill();
        if (UseErrorMessage)
        {
            ErrorMessage.OnDestroy();
            Popup.System.OnDestroy();
            LoaderScreen.OnDestroy();
        }
        base.End();
        server.Dispose();
        // A banner may still be on its way to the disk.
        Background.WaitForWork(TimeSpan.FromMinutes(1));
        Directory.Delete(folder, true);
    }
}
