using System.Runtime.CompilerServices;
using Engine;
using Formats;
using Game.Tests.Ui;
using Popup;
using Server;
using TestHost;

namespace Game.Tests.Play;

/// <summary>
/// The whole game as a player starts it, without a window, against a real server. Each test has an account and a data folder of its own;
/// the server is one for all. A test may tap, type, let time pass and change things on the server, but no state of the game.
/// </summary>
public class GameHost : EngineHost
{
    /// <summary>Each step that waits takes a moment, so this is a minute or more.</summary>
    const int LongestWait = 60_000;

    /// <summary>Holds the data folders of all devices and of the server; goes with this process.</summary>
    static readonly string root = Directory.CreateTempSubdirectory("tavelin-").FullName;
    static int devices;

    static LocalServer server;
    static Uri address;

    /// <summary>What the first test that came home has downloaded; others may begin with a copy.</summary>
    static string downloads;

    readonly Config config = Config.Current;
    readonly string dataFolder = Storage.DataFolder;
    readonly List<string> after = [];

    static GameHost() => AppDomain.CurrentDomain.ProcessExit += (_, _) =>
    {
        server?.Dispose();
        Directory.Delete(root, true);
    };

    /// <summary>On a machine that has never seen the game, or on one that a test has used before.</summary>
    public GameHost(string device = null, [CallerMemberName] string test = "") : this(new HeadlessPlatform(), device, test) { }

    protected GameHost(IPlatform platform, string device, string test) : base(platform, test)
    {
        Storage.DataFolder = device ?? NewDevice();
        Preferences.Reload();
        StartServer();
        Config.Current = config.At(address.ToString());
        // Tests of single parts leave holdings behind; a program starts with none.
        UserData.OnDestroy();
        SaveLoad.Clear();
        UserEntry.Start();
    }

    /// <summary>What the message window says that waits for an answer.</summary>
    public string Message
    {
        get
        {
            Until(() => Popup.System.Current is OneWindow { IsOpen: true }, "a message shows");
            return ((OneWindow)Popup.System.Current).Text;
        }
    }

    /// <summary>The data folder of a device that is used more than once.</summary>
    public static string NewDevice() => Path.Combine(root, $"device{++devices}");

    /// <summary>The game at home with a new account.</summary>
    public static GameHost AtHome(string device = null, [CallerMemberName] string test = "")
    {
        device ??= NewDevice();
        var complete = downloads != null;
        if (complete) Copy(downloads, Path.Combine(device, Qvam.Loader.FOLDER));
        var game = new GameHost(device, test).SignUp();
        if (!complete) game.Answer();
        return game.UntilScene("Home");
    }

    /// <summary>Makes an account on the title.</summary>
    public GameHost SignUp(string name = "はなこ") => UntilTitle().Tap("Tap").Tap("SignUpButton").Fill("UserName", name).Tap("YesButton").Answer();

    public GameHost Until(Func<bool> isSo, [CallerArgumentExpression(nameof(isSo))] string what = "")
    {
        Until(isSo, LongestWait, what);
        return this;
    }

    public GameHost UntilScene(string name) => Until(() => Scenes.Active == name, $"scene {name}");

    /// <summary>Until the title waits for the player.</summary>
    public GameHost UntilTitle() => Until(() => Scenes.FindFirst<Title>() is { IsIdle: true }, "the title waits");

    /// <summary>Taps the middle of a layer, named as in its layout, once its screen has come and takes touches.</summary>
    public GameHost Tap(string layer)
    {
        Qv.AeLayer found = null;
        Until(() => (found = Shown.Find(layer)) != null, $"{layer} can be tapped");
        this.Tap(found);
        return this;
    }

    /// <summary>Taps a field, types into it and ends the entry.</summary>
    public GameHost Fill(string field, string text)
    {
        Tap(field).Until(() => TakesText);
        Type(text);
        Enter().Step(2);
        return this;
    }

    /// <summary>Presses the right button of the message window, or the only one; or the left one.</summary>
    public GameHost Answer(bool right = true)
    {
        _ = Message;
        Fingers.Answer(this, right);
        return this;
    }

    /// <summary>The player comes back later: time has passed here and on the server.</summary>
    public GameHost Sleep(TimeSpan time)
    {
        Clock.Offset += time;
        Platform.Sleep((float)time.TotalSeconds);
        Tell($"clock {time.TotalSeconds}", $"clock {-time.TotalSeconds}");
        Step();
        return this;
    }

    /// <summary>Gives the server an order (<see cref="Orders"/>), and another one when the test ends.</summary>
    public GameHost Tell(string order, string atTheEnd = null)
    {
        server.Tell(order);
        if (atTheEnd != null) after.Add(atTheEnd);
        return this;
    }

    /// <summary>The server ends in the middle of whatever it does.</summary>
    public GameHost LoseServer()
    {
        server.Kill();
        server.Dispose();
        server = null;
        return this;
    }

    /// <summary>It is there again, at the same address with the same accounts.</summary>
    public GameHost FindServer()
    {
        StartServer();
        return this;
    }

    /// <summary>Keeps a picture of the screen beside the test program.</summary>
    public GameHost Keep(string name)
    {
        TakePicture().Save(Path.Combine(AppContext.BaseDirectory, "pictures", name + ".png"));
        return this;
    }

    protected override void End()
    {
        var complete = Scenes.Active == "Home";
        base.End();
        if (complete && downloads == null) Copy(Path.Combine(Storage.DataFolder, Qvam.Loader.FOLDER), downloads = Path.Combine(root, "downloads"));
        StartServer();
        after.ForEach(server.Tell);
        Clock.Offset = default;
        Config.Current = config;
        Storage.DataFolder = dataFolder;
        Preferences.Reload();
    }

    /// <summary>Unless it runs. It ends with this process.</summary>
    static void StartServer()
    {
        server ??= new(Path.Combine(root, "server"), "--port", (address?.Port ?? 0).ToString());
        address = new(server.Address);
    }

    static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }
}
