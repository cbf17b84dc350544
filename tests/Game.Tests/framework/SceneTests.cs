using Engine;
using Qv;

namespace Game.Tests.Framework;

public class SceneTests
{
    static readonly List<string> Log = [];

    [Fact]
    public void ASceneRunsFromItsStartToTheEndOfItsFrame()
    {
        Log.Clear();
        using var host = new FrameworkHost();
        Scenes.Register("One", () => new SceneObject("scene").Add<LoggedScene>().Name = "One");
        Scenes.Register("Two", () =>
        {
            _ = new SceneObject("other");
            new SceneObject("scene").Add<LoggedScene>().Name = "Two";
        });
        Scenes.Register("Empty", () => _ = new SceneObject("nothing"));

        SceneManager.LoadScene("One");
        host.Step(4);
        Assert.Equal("One", SceneManager.SceneName);
        Assert.Equal("start One, main One, main One", Told());

        SceneManager.LoadScene("Two");
        Assert.Equal(("One", "One", "One"), (SceneManager.SceneName, SceneManager.OldSceneName, SceneManager.ActiveSceneName));
        host.Step();
        Assert.Equal(("Two", "One"), (SceneManager.SceneName, SceneManager.OldSceneName));
        host.Step(2);
        Assert.Equal("end One, start Two, main Two", Told());

        SceneManager.SetActive(false);
        Assert.False(SceneManager.BaseScene!.Object.Active);
        host.Step(2);
        Assert.Equal("", Told());
        SceneManager.SetActive(true);
        host.Step();
        Assert.Equal("main Two", Told());

        SceneManager.LoadScene("Unknown");
        host.Step();
        Assert.Equal(("Two", "main Two"), (SceneManager.SceneName, Told()));

        SceneManager.LoadScene("Empty");
        host.Step(2);
        Assert.Null(SceneManager.BaseScene);
        Assert.Equal("end Two", Told());
    }

    static string Told()
    {
        var told = string.Join(", ", Log);
        Log.Clear();
        return told;
    }

    sealed class LoggedScene : BaseScene
    {
        public string Name = null!;

        public override void UpdateMain() => Log.Add("main " + Name);

        protected override void OnStart() => Log.Add("start " + Name);

        protected override void OnDestroy() => Log.Add("end " + Name);
    }
}
