using System.Runtime.CompilerServices;
using Engine;
using TestHost;

namespace Game.Tests.Framework;

/// <summary>An engine without a window on which the frame driver runs, and nothing else of the game.</summary>
public sealed class FrameworkHost : EngineHost
{
    public FrameworkHost(int width = 1920, int height = 1080, [CallerMemberName] string test = "") : base(width, height, test)
    {
        Root = new SceneObject("Root");
        Root.KeepOverScenes();
        Qv.Sys.Create(Root);
        Qv.Fade.In(0);
    }

    public SceneObject Root { get; }

    /// <summary>Draws in every frame from now on.</summary>
    public FrameworkHost Draw(Action draw)
    {
        Qv.Task.Create(() => draw(), Qv.Priority.USER_SCENE_MAIN);
        return this;
    }
}
