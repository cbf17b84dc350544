using System.Collections;

namespace Utility;

/// <summary>Loads the font of all texts that name none.</summary>
public static class FontManager
{
    public static bool Loading { get; private set; }

    /// <summary>
    /// From the game's own files; when there is no such font, the one that is always there takes its place.
    /// </summary>
    public static void LoadAsync(string path)
    {
        Loading = true;
        Qv.Sys.Instance.StartRoutine(Load(path));
    }

    static IEnumerator Load(string path)
    {
        var load = Engine.Resources.LoadAsync<Engine.Font>(path);
        yield return load;
        Qv.Text.Font = load.Result!;
        Loading = false;
    }
}
