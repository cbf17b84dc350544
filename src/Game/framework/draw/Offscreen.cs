namespace Qv;

/// <summary>Covers what lies outside the 1920 x 1080 area: black, or with a picture on each side.</summary>
public static class Offscreen
{
    static bool active_;
    static Engine.Texture? tex1_, tex2_;

    /// <summary>The bars left and right of the area, or below and above it.</summary>
    static Rect rect1_, rect2_;

    public static bool Active { get => active_; set => active_ = value; }

    internal static void Init() => SetTexture(null, null);

    /// <summary>Pictures for the left and right bar, or for the lower and upper one; null for black.</summary>
    public static void SetTexture(Engine.Texture? picture1, Engine.Texture? picture2)
    {
        tex1_ = picture1;
        tex2_ = picture2;
        Resize();
    }

    internal static void Resize()
    {
        float w = Graphic.ScreenW - Define.DISP_W, h = Graphic.ScreenH - Define.DISP_H;
        active_ = w > 0 || h > 0;
        (rect1_, rect2_) = w > 0 ? Sides(w / 2) : BelowAndAbove(h / 2);
    }

    /// <summary>Once a frame after all tasks, so that the bars cover everything else.</summary>
    internal static void Update()
    {
        if (!active_) return;
        Graphic.SetLayer(Layer.FRONT);
        // Pictures keep their size; in a window of another shape black fills the rest.
        Fig.Square.Disp(rect1_, ColorEx.Black);
        Fig.Square.Disp(rect2_, ColorEx.Black);
        if (tex1_ != null && tex2_ != null)
        {
            var wide = Graphic.ScreenW > Define.DISP_W;
            Sprite.Disp(tex1_, wide ? Sides(tex1_.Width).Item1 : BelowAndAbove(tex1_.Height).Item1, Attribute.NORMAL);
            Sprite.Disp(tex2_, wide ? Sides(tex2_.Width).Item2 : BelowAndAbove(tex2_.Height).Item2, Attribute.NORMAL);
        }
        Graphic.SetLayer(Layer.MAIN);
    }

    static (Rect, Rect) Sides(float width) => (new(-960 - width, -540, width, 1080), new(960, -540, width, 1080));

    static (Rect, Rect) BelowAndAbove(float height) =>
        (new(-960, -540 - height, 1920, height), new(-960, 540, 1920, height));
}
