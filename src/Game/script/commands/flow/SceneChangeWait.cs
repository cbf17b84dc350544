/*
 * Start reads the scene's name; Update compares it with the current scene and resets the player's
 * resources once they match.
 */
namespace Script;

/// <summary>Waits until the named scene is the current one.</summary>
public sealed class SceneChangeWait : CommandBase
{
    string scene_name_;

    public override void Start(Qv.BinaryReader reader)
    {
        scene_name_ = reader.GetString();
        // A scene that doesn't exist could never become current, so the wait would not end.
        if (!GameManager.Exists(scene_name_)) Player.Fail($"there is no scene {scene_name_}");
    }

    public override bool Update(Qv.BinaryReader reader)
    {
        if (Qv.SceneManager.SceneName != scene_name_) return false;
        Player.Resources.Reset();
        return true;
    }
}
