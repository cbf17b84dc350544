using TestHost;

namespace Engine.Tests.Scene;

public sealed class RestTests
{
    /// <summary>Something of each kind that the engine looks at in every frame.</summary>
    [Fact]
    public void AFrameAllocatesNothing()
    {
        using var host = new EngineHost();
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<Camera>();
        for (var i = 0; i < 20; i++)
        {
            var place = new SceneObject("Place", canvas) { Size = new(9, 9) };
            var area = place.Add<ScrollArea>();
            area.Content = new SceneObject("Content", place);
            area.Bar = place.Add<ScrollBar>();
            place.Add<Figure>().Data =
                new(new() { Bones = [new()], Movements = [new() { Name = "IDLE", Seconds = 1 }] });
            place.Get<Figure>()!.Set(0, "IDLE", true);
            place.Add<Particles>().Settings = new(new() { Rate = 30 });
            place.Get<Particles>()!.Loop = true;
            place.Add<Source>();
        }
        Tween.Value(this, 0, 1, 1000, _ => { });
        host.Platform.Touch(0, TouchPhase.Began, 5, 5);
        host.Step(90);
        var before = GC.GetAllocatedBytesForCurrentThread();
        host.Step(90);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
