using Engine;

namespace QvUtil;

/// <summary>
/// What every vertical list consists of in the toolkit: a scroll area with its content and a bar at its right edge. The
/// bar is drawn here.
/// </summary>
public static class ScrollFrame
{
    const float BarWidth = 12, BarRim = 8, ShortestHandle = 48;

    static Texture? back_, handle_;

    /// <summary>Adds the parts to an object, under the names by which lists find them.</summary>
    public static ScrollArea Build(SceneObject root)
    {
        var area = root.Add<ScrollArea>();
        area.Content = new("Content", root);
        area.Bar = new SceneObject("Scrollbar Vertical", root).Add<ScrollBar>();
        area.Bar.Handle = new("Handle", new("Sliding Area", area.Bar.Object));
        area.Bar.ShortestHandle = ShortestHandle;
        area.Bar.BackColor = Color.FromPacked(0x4A2B3A80);
        area.Bar.HandleColor = Color.FromPacked(0xE8B04AFF);
        return area;
    }

    /// <summary>The camera that shows the toolkit there; null when its units are those of the screen.</summary>
    public static Camera? CameraOf(SceneObject? place)
    {
        for (; place != null; place = place.Parent)
            if (place.Get<Canvas>() is { } canvas) return canvas.Camera;
        return null;
    }

    internal static void PlaceBar(ScrollArea area)
    {
        var size = area.Object.Size;
        area.Bar!.Object.LocalPosition = new(size.X / 2 - BarRim - BarWidth / 2, 0, 0);
        area.Bar.Object.Size = new(BarWidth, size.Y - 2 * BarRim);
    }

    /// <summary>Nothing to scroll, nothing to see.</summary>
    internal static void DispBar(ScrollBar? bar, float alpha = 1)
    {
        if (bar is not { Enabled: true } || bar.Share >= 1) return;
        var x = bar.Object.Position.X;
        var y = bar.Object.Position.Y;
        var height = bar.Object.Size.Y;
        var length = bar.HandleLength;
        alpha *= Qv.Presence.Strength;
        Disp(back_ ??= Load("ScrollArea_v"), x, y, height, Shade(bar.BackColor));
        var place = y + (bar.Value - .5f) * (height - length);
        Disp(handle_ ??= Load("Scrollbar_v"), x, place, length, Shade(bar.HandleColor));

        Color Shade(Color color) => color with { A = color.A * alpha };
    }

    static Texture Load(string name) => Resources.Load<Texture>("Texture/" + name) ?? Texture.White;

    // The ends keep their shape, only the middle is stretched.
    static void Disp(Texture picture, float x, float y, float height, Qv.ColorEx color)
    {
        const float End = BarWidth / 2;
        var end = MathF.Min(.5f * picture.Width / picture.Height, .5f);
        Part(y - height / 2, End, 0, end);
        Part(y - height / 2 + End, height - 2 * End, end, 1 - 2 * end);
        Part(y + height / 2 - End, End, 1 - end, end);

        void Part(float bottom, float h, float v, float share) =>
            Qv.Sprite.Disp(
                picture,
                new Qv.Rect(x - End, bottom, BarWidth, h),
                new Qv.Position4(0, v, 1, share),
                color,
                Qv.Attribute.NORMAL);
    }
}
