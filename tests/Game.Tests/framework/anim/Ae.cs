using Formats;

namespace Game.Tests.Framework;

/// <summary>Small animations and atlases, made in code.</summary>
static class Ae
{
    /// <summary>An atlas of plain white squares, each with a texture of its own.</summary>
    public static Qv.Atlas Atlas(params string[] sprites)
    {
        var atlas = Qv.Atlas.Create();
        foreach (var name in sprites) atlas.AddTexture(TestPictures.Sprite(TestPictures.Plain(0xFFFFFFFF)), name);
        return atlas;
    }

    /// <summary>A layer seen in all frames, with one key: a box around a point.</summary>
    public static AnimationLayer Box(
        string name,
        AnimationLayerKind kind,
        string sprite,
        float x,
        float y,
        float w,
        float h,
        uint color = 0xFFFFFFFF) =>
        new()
        {
            Name = name,
            Kind = kind,
            Sprite = sprite,
            OutFrame = 9999,
            Keys = [new() { Color = color, XX = w, YY = h, WX = x - w / 2, WY = y - h / 2 }],
        };

    public static AnimationFile File(int last, params AnimationLayer[] layers) => new() { LastFrame = last, Layers = layers };

    public static Qv.AePlayer Player(AnimationFile file, Qv.Atlas? atlas = null) =>
        Qv.AePlayer.Create(file.Write(), atlas ?? Atlas(), false);

    /// <summary>What is queued on the selected draw layer while something runs.</summary>
    public static List<Qv.DrawObject> Queued(Action draw)
    {
        // As in a new frame: a request is queued only once in each.
        Qv.Graphic.TargetLayer!.Clear();
        var mark = new Qv.DrawObject();
        mark.Disp();
        draw();
        var queued = new List<Qv.DrawObject>();
        for (var next = mark.Next; next != null; next = next.Next) queued.Add(next);
        return queued;
    }
}
