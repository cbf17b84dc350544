using Engine;

/// <summary>
/// All scenes of the game by name. Each is a root object with the scene's own logic, which makes everything else.
/// </summary>
public static class GameScenes
{
    public const string First = "_Start_";

    /// <summary>The first scene of a developer. No scene leads there.</summary>
    public const string Developer = "DebugSettings";

    static readonly (string Name, Action Build)[] all_ =
    [
        (First, Build<GameStart>),
        (Developer, Build<DebugSettings>),
        ("Terms", Build<Terms>),
        ("Title", Build<Title>),
        ("FullInstall", Build<FullInstall>),
        ("Restart", Build<Restart>),
        ("Home", Build<Home>),
        ("Field", Build<Field>),
        ("SakeBrewing", Build<SakeBrewing>),
        ("Battle", Build<Battle>),
    ];

    /// <summary>Once, before the first scene is loaded.</summary>
    public static void Register()
    {
        foreach (var (name, build) in all_) Scenes.Register(name, build);
    }

    static void Build<T>() where T : Component, new() => new SceneObject(typeof(T).Name).Add<T>();
}
