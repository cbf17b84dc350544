using System.Collections;
using Engine;

/// <summary>
/// Ends the player's game and begins anew with the first scene: after fatal errors, a change of account and a cache
/// clear.
/// </summary>
public sealed class Restart : Qv.BaseScene
{
    /// <summary>The next restart also deletes everything that was downloaded.</summary>
    public static bool LocalCacheDelete { get; set; }

    protected override void OnStart() => StartRoutine(Run());

    static IEnumerator Run()
    {
        while (Loader.System.Loading) yield return null;

        Sound.Bgm.Stop(0);
        UserEntry.OnDestroyRestart();
        while (Qvam.Loader.Active) yield return null;

        if (LocalCacheDelete) DeleteCache();
        Scenes.Load(GameScenes.First);
    }

    /// <summary>The folder is named here and not remembered, so that it can be no other one.</summary>
    static void DeleteCache()
    {
        LocalCacheDelete = false;
        var folder = Path.Combine(Storage.DataFolder, Qvam.Loader.FOLDER);
        if (Directory.Exists(folder)) Storage.Try(() => Directory.Delete(folder, true));
    }
}
