using System.Diagnostics;
using Engine;
using Formats;

/// <summary>
/// What a frame costs the processor: 2,000 layers of an animation through the framework, beside as many quads given
/// straight to the engine. Pixels don't count.
/// </summary>
public static class FrameRuns
{
    const int Layers = 2000, Runs = 1000, BoxWidth = 40;

    static long begin;
    static TimeSpan drawn;

    public static void Run()
    {
        App.Start(new HeadlessPlatform(64, 36));
        Qv.Sys.Create(new SceneObject("root"));
        Qv.Fade.In(0);
        // What the layer between these two gives to the engine.
        Camera(Qv.Layer.BACK).AfterRender += () => begin = Stopwatch.GetTimestamp();
        Camera(Qv.Layer.FRONT).AfterRender += () => drawn = Stopwatch.GetElapsedTime(begin);
        TimedRun.Print("step without anything", Runs, App.Step);

        var sprite = new Qv.Atlas.Texture { Tex = Texture.White, W = 1, H = 1, X1 = 1, Y1 = 1, Uv = Qv.Position4.INIT };
        var atlas = Qv.Atlas.Create();
        atlas.AddTexture(sprite, "dot");
        var player = Qv.AePlayer.Create(Animation().Write(), atlas, true);
        TimedRun.Print($"{Layers} layers: updated and queued", Runs, App.Step);
        TimedRun.Print($"{Layers} layers: given to the engine", Runs, Draw);
        player.Delete();

        var material = new Material("Qv/QvNormal") { MainTexture = Texture.White };
        Camera(Qv.Layer.MAIN).AfterRender += () => DrawDirectly(material);
        TimedRun.Print($"floor: {Layers} quads straight to the engine", Runs, Draw);
        App.Shutdown();
    }

    static Camera Camera(Qv.Layer layer) => Qv.Graphic.GetLayer(layer).Camera;

    static TimeSpan Draw()
    {
        App.TakePicture();
        return drawn;
    }

    static void DrawDirectly(Material material)
    {
        Graphics.SetPass(material, 0);
        var quads = Graphics.Quads(Layers);
        for (var i = 0; i < quads.Length; i++)
        {
            int right = i % 4 is 1 or 2 ? 1 : 0, top = i % 4 / 2;
            quads[i].Set(right * BoxWidth, i / 4 / 4f + top, 0, right, top, 0xFFFFFFFF);
        }
    }

    static AnimationFile Animation() => new()
    {
        LastFrame = 100,
        Layers = [.. Enumerable.Range(0, Layers).Select(i => new AnimationLayer
        {
            Name = $"layer{i}", Sprite = "dot", OutFrame = 100,
            Keys = [.. Enumerable.Range(0, 10)
                .Select(key => new AnimationKey
                {
                    Frame = (short)(key * 10),
                    Color = 0xFFFFFFFF,
                    XX = BoxWidth,
                    YY = 1,
                    WY = i / 4f,
                })],
        })],
    };
}
