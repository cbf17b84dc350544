using System.Collections;
using Engine;

// What every start loads anew, also after a restart.
public sealed partial class UserEntry
{
    static Routine loading_;

    /// <summary>Percent of the loads that are over.</summary>
    public static int Progress { get; private set; }

    /// <summary>
    /// Starts the asset manager, fetches the tables and makes empty holdings, which the login fills. Ask
    /// <see cref="Ready"/>.
    /// </summary>
    public static void InitRestart()
    {
        StopLoads();
        loading_ = Qv.Sys.Instance.StartRoutine(Load());
    }

    static void StopLoads()
    {
        Ready = false;
        Progress = 0;
        Qv.Sys.Instance?.StopRoutine(loading_);
    }

    static IEnumerator Load()
    {
        Progress = 30;
        Qvam.Loader.Create(ServerSetting.ResourceUrl, Storage.DataFolder, ErrorMessage.Callback);
        while (!Qvam.Loader.Active) yield return null;

        Loader.System.Init();
        Progress = 50;
        MasterData.Init();
        while (!MasterData.Ready) yield return null;

        UserData.Init();
        Progress = 90;
        LanguageManager.Init();
        TouchEffect.CreateRippleEffect();
        Progress = 100;
        Ready = true;
    }
}
