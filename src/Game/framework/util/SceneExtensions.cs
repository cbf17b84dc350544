namespace QvUtil;

// Changes of scene from anywhere in a game scene; other scenes ignore them.
public static partial class ExtensionMethod
{
    static GameBaseScene? GameScene => Qv.SceneManager.BaseScene as GameBaseScene;

    public static void ChangeScene(this Engine.Component? _, GameBaseScene.GameScene scene) =>
        GameScene?.ChangeScene(scene, LoaderScreen.Mode.Screen);

    public static void ChangeScene(this Engine.Component? _, string scene) =>
        GameScene?.ChangeScene(scene, LoaderScreen.Mode.Screen);

    public static void ChangeSubScene(this Engine.Component? _, int screen, int option) =>
        GameScene?.ChangeSubScene(screen, option);
}
