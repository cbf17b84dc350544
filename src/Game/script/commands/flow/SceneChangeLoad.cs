namespace Script;

/// <summary>Loads a scene, without a cover. Leaving a game scene ends the script.</summary>
public sealed class SceneChangeLoad : CommandBase
{
    public override void Start(Qv.BinaryReader reader)
    {
        var scene = reader.GetString();
        if (GameManager.Exists(scene)) Qv.SceneManager.LoadScene(scene);
        else Player.Fail($"there is no scene {scene}");
    }
}
