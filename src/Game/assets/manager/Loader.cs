using System.Collections;

namespace Qvam;

/// <summary>The asset manager: keeps the downloaded assets in line with the server, and hands them out.</summary>
public sealed partial class Loader : Engine.Component
{
    /// <summary>Name of the folder that holds everything downloaded, within that of the player's data.</summary>
    public const string FOLDER = "data";

    static Loader? instance_;
    static bool active_, preparing_, error_;
    static string server_path_, storage_path_;
    static string? error_text_;
    static Action? error_action_;

    public static Loader Instance => instance_!;

    /// <summary>The asset list is there and assets can be loaded.</summary>
    public static bool Active => active_;

    /// <summary>Where the asset list and the groups' folders lie.</summary>
    public static string ServerPath => server_path_;

    public static string StoragePath => storage_path_;

    /// <summary>
    /// Some step has failed and waits for the player's retry. There is one error for the whole manager.
    /// </summary>
    public static bool Error => error_;

    public static string? ErrorText => error_text_;

    /// <summary>The work on this machine that was the last error; null when it was the connection.</summary>
    public static Exception? Fault { get; private set; }

    /// <summary>
    /// Starts the manager on an object of its own; <see cref="Active"/> follows. The action is called at each error.
    /// </summary>
    public static void Create(string? server_path, string storage_path, Action error_action)
    {
        Init(server_path, storage_path, error_action);
        var root = new Engine.SceneObject("Qvam");
        root.KeepOverScenes();
        instance_ = root.Add<Loader>();
    }

    public static void Init(string? server_path, string storage_path, Action error_action)
    {
        error_action_ = error_action;
        server_path_ = server_path + "/Android/";
        storage_path_ = $"{storage_path}/{FOLDER}/";
        Storage.CreateDirectory(storage_path_);
        active_ = false;
        RequestManager.Loading = false;
        preparing_ = true;
    }

    public static void Delete()
    {
        if (instance_ is { Destroyed: false }) instance_.Object.Destroy();
        instance_ = null;
    }

    /// <summary>Every waiting step repeats what failed once <see cref="RetryError"/> was called.</summary>
    public static void SetError(string text, Exception? fault = null)
    {
        Fault = fault;
        error_ = true;
        error_text_ = text;
        Engine.Log.Error($"assets: {text}");
        error_action_?.Invoke();
    }

    public static void RetryError()
    {
        error_ = false;
        error_text_ = null;
    }

    /// <summary>Forgets all that was downloaded.</summary>
    public static void ClearCache() => Installer.ClearCache();

    protected override void OnStart() => StartRoutine(Prepare());

    protected override void OnUpdate()
    {
        if (!active_) return;
        Installer.Update();
        RequestManager.Update();
    }

    protected override void OnDestroy()
    {
        active_ = false;
        Cache.Release();
        RequestManager.Release();
        Installer.Release();
        // A new manager may have been set up already.
        if (preparing_) return;
        RequestManager.Loading = false;
        error_ = false;
        error_text_ = null;
        error_action_ = null;
        server_path_ = null!;
        storage_path_ = null!;
        SetVariable([], []);
    }

    static IEnumerator Prepare()
    {
        Installer.Init();
        for (var behaviour = new InitBehaviour(); !behaviour.Done;)
        {
            behaviour.Update();
            yield return null;
        }
        RequestManager.Init();
        Cache.Init();
        active_ = true;
        preparing_ = false;
        RetryError();
    }
}
