namespace Qv;

/// <summary>Queues figures of one plain colour.</summary>
public static class Fig
{
    internal static void Update()
    {
        Square.Update();
        Line.Update();
    }

    /// <summary>Boxes and other shapes of four corners.</summary>
    public static class Square
    {
        static readonly Pool<DrawSquare> pool_ = new(5);

        internal static void Update() => pool_.Rewind();

        public static DrawSquare GetDrawObject() => pool_.Get();

        /// <summary>A box around its centre.</summary>
        public static void Disp(float x, float y, float w, float h, ColorEx col) =>
            Disp(new Position4(x - w / 2, y - h / 2, w, h), col);

        public static void Disp(in Rect rect, ColorEx col) => Disp(new Position4(rect.X, rect.Y, rect.W, rect.H), col);

        public static void Disp(in Position4 pos, ColorEx col)
        {
            var draw = pool_.Get();
            draw.Set(pos, col);
            draw.Disp();
        }

        public sealed class DrawSquare : DrawObject
        {
            Position4 pos_;
            ColorEx col_;

            public void Set(in Position4 pos, ColorEx col)
            {
                pos_ = pos;
                col_ = col;
            }

            public override void Draw()
            {
                SetMaterial(Graphic.MatColor, 0);
                AddQuad(pos_, 0, default, col_);
            }
        }
    }

    public static class Line
    {
        static readonly Pool<DrawLine> pool_ = new(5);

        internal static void Update() => pool_.Rewind();

        public static DrawLine GetDrawObject() => pool_.Get();

        public static void Disp(float x1, float y1, float x2, float y2, ColorEx col)
        {
            var draw = pool_.Get();
            draw.Set(x1, y1, x2, y2, col);
            draw.Disp();
        }

        public sealed class DrawLine : DrawObject
        {
            float x1_, y1_, x2_, y2_;
            ColorEx col_;

            public void Set(float x1, float y1, float x2, float y2, ColorEx col)
            {
                x1_ = x1;
                y1_ = y1;
                x2_ = x2;
                y2_ = y2;
                col_ = col;
            }

            public override void Draw()
            {
                SetMaterial(Graphic.MatColor, 0);
                var line = Engine.Graphics.Lines();
                line[0].Set(x1_, y1_, 0, 0, 0, col_.v);
                line[1].Set(x2_, y2_, 0, 0, 0, col_.v);
            }
        }
    }
}
