using Engine;
using Formats;

/// <summary>
/// Loads an atlas of 2048 x 2048 pixels, at once and in the background, where only the longest frame counts.
/// </summary>
public static class AtlasRuns
{
    const int Side = 2048, Runs = 20;

    public static void Run()
    {
        App.Start(new HeadlessPlatform(64, 36));
        Qv.Sys.Create(new SceneObject("root"));
        var pixels = new byte[Side * Side * 4];
        var random = new Random(1);
        // About what drawn pictures compress to.
        for (var i = 0; i < pixels.Length; i += 64) pixels.AsSpan(i, 64).Fill((byte)random.Next(256));
        var data = new AtlasFile
        {
            Width = Side,
            Height = Side,
            Pixels = pixels,
            Sprites = [.. Enumerable.Range(0, 500)
                .Select(i => new AtlasSprite($"sprite{i}", 10, 10, 0, 0, 1, 1, 0, 0, 1, 1))],
        }.Write();
        TimedRun.Print(
            $"atlas of {Side} x {Side} pixels, {data.Length / 1024} KB, at once", Runs, () => Qv.Atlas.Create(data));
        var longest = 0.0;
        TimedRun.Print("the same in the background, until it is ready", Runs, () =>
        {
            for (var atlas = Qv.Atlas.CreateAsync(data); !atlas.Ready; System.Threading.Thread.Sleep(1))
            {
                var start = System.Diagnostics.Stopwatch.GetTimestamp();
                App.Step();
                longest = Math.Max(longest, System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
        });
        Console.WriteLine($"longest frame meanwhile: {longest:F3} ms");

        Qv.Atlas.Texture? sprite = null;
        Qv.Task.Create(() =>
        {
            if (sprite != null) Qv.Sprite.Disp(sprite, 0, 0, 10, 10, Qv.Attribute.NORMAL);
        }, Qv.Priority.USER_SCENE_MAIN);
        TimedRun.Print("first picture that shows it", Runs, () =>
        {
            var atlas = Qv.Atlas.Create(data);
            System.Threading.Thread.Sleep(50); // the texture gets ready meanwhile
            sprite = atlas[0];
            var start = System.Diagnostics.Stopwatch.GetTimestamp();
            App.TakePicture();
            return System.Diagnostics.Stopwatch.GetElapsedTime(start);
        });
        App.Shutdown();
    }
}
