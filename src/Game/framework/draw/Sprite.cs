/*
 * Turns each request for a picture into pooled quads that are drawn later, when the camera of a
 * layer renders. The Disp overloads fill in what the caller left out (white, the whole texture,
 * its own size) and end in Queue, which takes a DrawSprite from the shared pool, sets it and
 * queues it. Update rewinds the pool, after which the same objects are handed out again. A layer
 * ignores an object still marked as queued, so its list has to be emptied before that reuse.
 */
namespace Qv;

/// <summary>
/// Queues pictures: a texture or a sprite of an atlas, as a box around its centre, a rectangle or four corners.
/// </summary>
public static class Sprite
{
    /// <summary>
    /// One pool serves the requests whatever their layer. It starts with 33 objects; the 34th
    /// request enlarges it to 33 + 16 + 1 = 50 places.
    /// </summary>
    static readonly Pool<DrawSprite> pool_ = new(33);

    internal static void Update() => pool_.Rewind();

    /// <summary>
    /// The caller has to call Set and Disp on it; until Set, a reused object may still hold the
    /// corners and colour of an earlier request.
    /// </summary>
    public static DrawSprite GetDrawObject() => pool_.Get();

    // Whole textures.

    public static void Disp(Engine.Texture tex, float x, float y, Attribute attr) =>
        Disp(tex, x, y, ColorEx.White, attr);
    public static void Disp(Engine.Texture tex, float x, float y, float w, float h, Attribute attr) =>
        Disp(tex, x, y, w, h, ColorEx.White, attr);
    public static void Disp(Engine.Texture tex, in Rect rect, Attribute attr) => Disp(tex, rect, ColorEx.White, attr);
    public static void Disp(Engine.Texture tex, in Position4 pos, Attribute attr) =>
        Disp(tex, pos, ColorEx.White, attr);

    public static void Disp(Engine.Texture tex, float x, float y, ColorEx col, Attribute attr) =>
        Disp(tex, x, y, Position4.INIT, col, attr);
    public static void Disp(Engine.Texture tex, float x, float y, float w, float h, ColorEx col, Attribute attr) =>
        Disp(tex, x, y, w, h, Position4.INIT, col, attr);
    public static void Disp(Engine.Texture tex, in Rect rect, ColorEx col, Attribute attr) =>
        Disp(tex, rect, Position4.INIT, col, attr);
    public static void Disp(Engine.Texture tex, in Position4 pos, ColorEx col, Attribute attr) =>
        Disp(tex, pos, Position4.INIT, col, attr);

    // Parts of textures.

    public static void Disp(Engine.Texture tex, float x, float y, in Position4 uv, Attribute attr) =>
        Disp(tex, x, y, uv, ColorEx.White, attr);
    public static void Disp(Engine.Texture tex, float x, float y, float w, float h, in Position4 uv, Attribute attr) =>
        Disp(tex, x, y, w, h, uv, ColorEx.White, attr);
    public static void Disp(Engine.Texture tex, in Rect rect, in Position4 uv, Attribute attr) =>
        Disp(tex, rect, uv, ColorEx.White, attr);
    public static void Disp(Engine.Texture tex, in Position4 pos, in Position4 uv, Attribute attr) =>
        Disp(tex, pos, uv, ColorEx.White, attr);

    /// <summary>
    /// The size is that of the whole texture even when uv picks a part of it, so half of a texture
    /// is stretched to the full width.
    /// </summary>
    public static void Disp(Engine.Texture tex, float x, float y, in Position4 uv, ColorEx col, Attribute attr) =>
        Disp(tex, x, y, tex.Width, tex.Height, uv, col, attr);
    public static void Disp(
        Engine.Texture tex, float x, float y, float w, float h, in Position4 uv, ColorEx col, Attribute attr) =>
        Queue(tex, null, new(x - w / 2, y - h / 2, w, h), uv, col, attr);
    public static void Disp(Engine.Texture tex, in Rect rect, in Position4 uv, ColorEx col, Attribute attr) =>
        Queue(tex, null, new(rect.X, rect.Y, rect.W, rect.H), uv, col, attr);
    public static void Disp(Engine.Texture tex, in Position4 pos, in Position4 uv, ColorEx col, Attribute attr) =>
        Queue(tex, null, pos, uv, col, attr);

    // Sprites of an atlas. Boxes and rectangles hold the whole sprite, of which only the trimmed part is drawn.

    public static void Disp(Atlas.Texture tex, float x, float y, float w, float h, Attribute attr) =>
        Disp(tex, x, y, w, h, ColorEx.White, attr);
    public static void Disp(Atlas.Texture tex, in Rect rect, Attribute attr) => Disp(tex, rect, ColorEx.White, attr);
    public static void Disp(Atlas.Texture tex, float x, float y, float w, float h, ColorEx col, Attribute attr) =>
        Disp(tex, tex.Trim(x - w / 2, y - h / 2, w, h), col, attr);
    public static void Disp(Atlas.Texture tex, in Rect rect, ColorEx col, Attribute attr) =>
        Disp(tex, tex.Trim(rect.X, rect.Y, rect.W, rect.H), col, attr);

    /// <summary>
    /// The corners are taken as those of the trimmed part, since Trim is not applied here.
    /// </summary>
    public static void Disp(Atlas.Texture tex, in Position4 pos, ColorEx col, Attribute attr)
    {
        if (tex.Folded == 0)
        {
            Disp(tex, pos, tex.Uv, col, attr);
            return;
        }
        // Folded is the share of the width that the middle takes; the two ends split the rest.
        // With 0.5 the ends cover 0 to 0.25 and 0.75 to 1 and show the left and right half of the
        // sprite, while the middle stretches the single column at 0.5 between them.
        var end = (1 - tex.Folded) / 2;
        Disp(tex, pos.Strip(0, end), tex.Uv.Strip(0, .5f), col, attr);
        Disp(tex, pos.Strip(end, 1 - end), tex.Uv.Strip(.5f, .5f), col, attr);
        Disp(tex, pos.Strip(1 - end, 1), tex.Uv.Strip(.5f, 1), col, attr);
    }

    public static void Disp(Atlas.Texture tex, in Position4 pos, in Position4 uv, ColorEx col, Attribute attr) =>
        Queue(tex.Tex, tex.TexA, pos, uv, col, attr);

    static void Queue(
        Engine.Texture? tex, Engine.Texture? alpha, in Position4 pos, in Position4 uv, ColorEx col, Attribute attr)
    {
        var draw = pool_.Get();
        draw.Set(tex, alpha, pos, uv, col, attr);
        draw.Disp();
    }

    /// <summary>One textured quad.</summary>
    public sealed class DrawSprite : DrawObject
    {
        Position4 pos_, uv_;
        ColorEx col_;
        Attribute attr_;
        int pass_;

        public void Set(
            Engine.Texture? tex, Engine.Texture? alpha, in Position4 pos, in Position4 uv, ColorEx col, Attribute attr)
        {
            Tex = tex;
            TexA = alpha;
            pos_ = pos;
            uv_ = uv;
            col_ = col;
            attr_ = attr;
            // AddPass is read at the request, because by the time Draw runs Mask.End has set it
            // back to 0. A masked picture with an alpha texture gets 1 + 4 = 5.
            pass_ = Graphic.AddPass + (alpha != null ? 4 : 0);
        }

        public override void Draw()
        {
            if (Tex == null) return; // its atlas was deleted after the request
            SetMaterial(Graphic.MatTable[(int)attr_], Tex, TexA, pass_);
            // Depth 0 lies between the near and far depths that Mask writes (-1 and 1 on a flat
            // layer), so a mask can both hide this quad and let it show.
            AddQuad(pos_, 0, uv_, col_);
        }
    }
}
