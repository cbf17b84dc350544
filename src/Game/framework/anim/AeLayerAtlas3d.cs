using Engine;

namespace Qv;

/// <summary>A sprite on a plane in space.</summary>
public partial class AeLayerAtlas3d : AeLayerAtlas
{
    readonly DrawObject3d draw_ = new();

    public AeLayerAtlas3d(Atlas.Texture? texture) : base(texture) { }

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

        Position4 pos_, uv_;
        (float, float, float, float) depth_;
        ColorEx col_;
        Attribute attr_;

        public void Set(Atlas.Texture sprite, in Position4 pos, ref AePlayer.FrameData key, ColorEx color)
        {
            Tex = sprite.Tex;
            TexA = sprite.TexA;
            pos_ = pos;
            uv_ = sprite.Uv;
            col_ = color;
            attr_ = key.Attr;
            depth_ = (Depth(ref key, sprite.X0, sprite.Y0), Depth(ref key, sprite.X1, sprite.Y0),
                Depth(ref key, sprite.X1, sprite.Y1), Depth(ref key, sprite.X0, sprite.Y1));
        }

        static float Depth(ref AePlayer.FrameData key, float x, float y) => x * key.XZ + y * key.YZ + key.WZ;

        public override void Draw()
        {
            if (Tex == null) return; // its atlas was deleted after the request
            SetMaterial(Graphic.MatTable[(int)attr_], Tex, TexA, (ZTest ? 3 : 0) + (TexA == null ? 0 : 4));
            var corners = Graphics.Quads();
            corners[3].Set(pos_.X3, pos_.Y3, depth_.Item4, uv_.X3, uv_.Y3, col_.v);
            corners[0].Set(pos_.X0, pos_.Y0, depth_.Item1, uv_.X0, uv_.Y0, col_.v);
            corners[1].Set(pos_.X1, pos_.Y1, depth_.Item2, uv_.X1, uv_.Y1, col_.v);
            corners[2].Set(pos_.X2, pos_.Y2, depth_.Item3, uv_.X2, uv_.Y2, col_.v);
        }
    }
}
