namespace Qv;

/// <summary>
/// Clips pictures to shapes by their depth. In a frame, on one layer: <see cref="Start"/>, <see cref="Clear"/>, the
/// shapes with <c>Disp</c>, what is clipped, <see cref="End"/>. Each clipped region has a mask of its own.
/// </summary>
public sealed class Mask
{
    /// <summary>Depth of the quad that closes the whole view, and of the shapes that open it again.</summary>
    static float near_, far_;

    /// <summary>Shapes lie farther away than the pictures and are as much larger.</summary>
    static float rate_;

    static float near_w_, near_h_;

    readonly Pool<DrawSet> pool_set_ = new(1);
    readonly Pool<DrawSprite> pool_spr_ = new(1);
    readonly DrawClear draw_clear_ = new();

    internal static void Init(bool three_d)
    {
        var length = Graphic.ScreenLength;
        near_ = three_d ? 1.01f - length : -1;
        far_ = three_d ? 3 * length : 1;
        rate_ = three_d ? 4 : 1;
        // A little more than the camera sees at that depth.
        (near_w_, near_h_) = three_d ? (970.61f / length, 546.41f / length) : (960, 540);
    }

    /// <summary>Pictures drawn from now on show only inside the shapes.</summary>
    public void Start()
    {
        Graphic.AddPass = 1;
        pool_set_.Rewind();
        pool_spr_.Rewind();
    }

    /// <summary>Closes the whole view; the number means nothing.</summary>
    public void Clear(float _ = 0) => pool_set_.Get().Disp();

    /// <summary>
    /// Opens a shape where the texture is opaque, or all of it without a texture; <paramref name="visible"/> also shows
    /// the texture.
    /// </summary>
    public void Disp(Engine.Texture tex, float x, float y, float w, float h, bool visible) =>
        Disp(tex, new Position4(x - w / 2, y - h / 2, w, h), visible);

    public void Disp(Engine.Texture? tex, in Position4 pos, bool visible) =>
        Queue(tex ?? Engine.Texture.White, null, pos, Position4.INIT, visible);

    public void Disp(Atlas.Texture tex, float x, float y, float w, float h, bool visible) =>
        Disp(tex, tex.Trim(x - w / 2, y - h / 2, w, h), visible);

    public void Disp(Atlas.Texture tex, in Position4 pos, bool visible) =>
        Queue(tex.Tex, tex.TexA, pos, tex.Uv, visible);

    /// <summary>Pictures show everywhere again.</summary>
    public void End()
    {
        draw_clear_.Disp();
        Graphic.AddPass = 0;
    }

    void Queue(Engine.Texture? tex, Engine.Texture? alpha, in Position4 pos, in Position4 uv, bool visible)
    {
        var draw = pool_spr_.Get();
        draw.Set(tex, alpha, pos, uv, visible);
        draw.Disp();
    }

    /// <summary>Gives the whole view the nearest depth.</summary>
    sealed class DrawSet : DrawObject
    {
        public override void Draw()
        {
            SetMaterial(Graphic.MatMask, 4);
            AddQuad(new Position4(-near_w_, -near_h_, 2 * near_w_, 2 * near_h_), near_, default, ColorEx.White);
        }
    }

    /// <summary>Gives a shape the farthest depth.</summary>
    sealed class DrawSprite : DrawObject
    {
        Position4 pos_, uv_;
        int pass_;

        public void Set(Engine.Texture? tex, Engine.Texture? alpha, in Position4 pos, in Position4 uv, bool visible)
        {
            Tex = tex;
            TexA = alpha;
            pos_ = new(pos.X0 * rate_, pos.Y0 * rate_, pos.X1 * rate_, pos.Y1 * rate_, pos.X2 * rate_, pos.Y2 * rate_,
                pos.X3 * rate_, pos.Y3 * rate_);
            uv_ = uv;
            pass_ = (visible ? 1 : 0) + (alpha != null ? 2 : 0);
        }

        public override void Draw()
        {
            if (Tex == null) return;
            SetMaterial(Graphic.MatMask, Tex, TexA, pass_);
            AddQuad(pos_, far_, uv_, ColorEx.White);
        }
    }

    /// <summary>Forgets all depths.</summary>
    sealed class DrawClear : DrawObject
    {
        public override void Draw()
        {
            SetMaterialNull();
            Engine.Graphics.ClearDepth();
        }
    }
}
