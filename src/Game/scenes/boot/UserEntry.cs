using Engine;

/// <summary>
/// The game's beginning and end, on the one object that lives as long as the program: sets up every manager in its
/// order and tears it down again.
/// </summary>
public sealed partial class UserEntry : Component
{
    /// <summary>
    /// The loads of <see cref="InitRestart"/> are over: asset manager, tables and empty holdings are there.
    /// </summary>
    public static bool Ready { get; private set; }

    /// <summary>Begins the game in the engine that runs.</summary>
    public static void Start(string scene = GameScenes.First)
    {
        GameScenes.Register();
        Init();
        Scenes.Load(scene);
    }

    /// <summary>Once, before the first scene.</summary>
    public static void Init()
    {
        Ready = false;
        var root = new SceneObject($"{Qv.Define.PROJECT}-{Qv.Define.VERSION}");
        root.KeepOverScenes();
        root.Add<UserEntry>();
        Qv.Sys.Create(root);
        StartUp.Init();
        ServerSetting.Create();
        UserUpdate.Create();
        GameManager.Init();
        UserText.Init();
        PkgConstants.Init();
        Popup.System.Init();
        GameDialog.Init();
        ErrorMessage.Init();
        SpinePool.Init();
        TouchEffect.Create();
        ScreenUtil.Init();
        Network.System.Init();
        Network.Icon.Touch = false;
        Rng.Seed(unchecked((int)Clock.Now.Ticks));
        AnalyticsUtil.Init();
        LoaderScreen.Init();
        Sound.System.Create(8, 8);
        PushMessage.Start();
        LocalPushManager.Create();
    }

    /// <summary>Ends the player's game but keeps the managers, so that the first scene can begin anew.</summary>
    public static void OnDestroyRestart()
    {
        StopLoads();
        Network.System.SetSessionId("");
        StartUp.Init();
        foreach (var bar in new UIBaseBar?[] { PlayerHeader.Instance, Ticker.Instance, UIReturnButton.Instance })
            Qv.EngineEx.Delete(bar?.Object);
        Home.ResetTime();
        IAP.InAppPurchase.Stop();
        UIHomeLibrary.SendingFlag = false;
        Popup.System.Restart();
        GameDialog.Restart();
        PopupWrapper.Clear();
        LoaderScreen.Clear();
        LanguageManager.OnDestroy();
        Sound.Se.UnloadAssetBundle();
        UserData.OnDestroy();
        MasterData.OnDestroy();
        Loader.System.OnDestroy();
        Qvam.Loader.Delete();
    }

    protected override void OnDestroy()
    {
        OnDestroyRestart();
        Sound.System.Delete();
        LoaderScreen.OnDestroy();
        Network.System.OnDestroy();
        ScreenUtil.OnDestroy();
        TouchEffect.OnDestroy();
        SpinePool.OnDestroy();
        ErrorMessage.OnDestroy();
        GameDialog.OnDestroy();
        Popup.System.OnDestroy();
        PkgConstants.OnDestroy();
        UserText.OnDestroy();
        GameManager.OnDestroy();
        UserUpdate.Destroy();
        ServerSetting.Destroy();
    }
}
