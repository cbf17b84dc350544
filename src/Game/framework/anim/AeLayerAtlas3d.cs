using Engine;

namespace Qv;

/// <summary>A sprite on a plane in space.</summary>
public partial class AeLayerAtlas3d : AeLayerAtlas
{
    readonly DrawObject3d draw_ = new();

    public AeLayerAtlas3d(Atlas.Texture texture) : base(texture) { }

    /// <summary>Hidden by what lies nearer, and hides what lies behind.</summary>
    public override bool ZTest { get => draw_.ZTest; set => draw_.ZTest = value; }

    public override void Disp(AePlayer player, ref AePlayer.FrameData key)
    {
        UpdatePos(player, ref key);
        if (Tex == null) return;
        draw_.Set(Tex, pos_, ref key, Shade(player, key.Color));
        draw_.Disp();
    }

    sealed class DrawObject3d : DrawObject
    {
        public bool ZTest = true;

        Atlas.Texture sprite;
        Position4 pos_;
        (float, float, float, float) depth;
        ColorEx col_;
        Attribute attr_;

        public void Set(Atlas.Texture texture, in Position4 pos, ref AePlayer.FrameData key, ColorEx color)
        {
            (sprite, pos_, col_, attr_) = (texture, pos, color, key.Attr);
            depth = (Depth(ref key, sprite.X0, sprite.Y0), Depth(ref key, sprite.X1, sprite.Y0), Depth(ref key, sprite.X1, sprite.Y1), Depth(ref key, sprite.X0, sprite.Y1));
        }

        static float Depth(ref AePlayer.FrameData key, float x, float y) => x * key.XZ + y * key.YZ + key.WZ;

        public override void Draw()
        {
            SetMaterial(Graphic.MatTable[(int)attr_], sprite.Tex, sprite.TexA, (ZTest ? 3 : 0) + (sprite.TexA == null ? 0 : 4));
            var corners = Graphics.Quads();
            ref var uv = ref sprite.Uv;
            corners[3].Set(pos_.X3, pos_.Y3, depth.Item4, uv.X3, uv.Y3, col_.v);
            corners[0].Set(pos_.X0, pos_.Y0, depth.Item1, uv.X0, uv.Y0, col_.v);
            corners[1].Set(pos_.X1, pos_.Y1, depth.Item2, uv.X1, uv.Y1, col_.v);
            corners[2].Set(pos_.X2, pos_.Y2, depth.Item3, uv.X2, uv.Y2, col_.v);
        }
    }
}
