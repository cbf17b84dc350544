namespace QvUtil;

/// <summary>A round gauge that fills like the hand of a clock goes, from the top.</summary>
public class AeLayerGaugeCircle(Qv.Atlas.Texture? texture, Qv.Atlas.Texture mask) : Qv.AeLayerAtlas(texture)
{
    readonly Qv.Mask mask_ = new();
    float rate_;

    public AeLayerGaugeCircle(Qv.AeLayer layer, Qv.Atlas.Texture mask) : this(layer.Texture, mask) { }

    /// <summary>Fills against the clock.</summary>
    public bool IsReverse;

    public float Rate { get => rate_; set => rate_ = Math.Clamp(value, 0, 1); }

    public override void Disp(Qv.AePlayer player, ref Qv.AePlayer.FrameData key)
    {
        if (Tex == null)
        {
            base.Disp(player, ref key);
            return;
        }
        SetPosAtlas(player, ref key);
        float x = (pos_.X0 + pos_.X2) / 2, y = (pos_.Y0 + pos_.Y2) / 2;
        var radius = MathF.Sqrt((pos_.X2 - x) * (pos_.X2 - x) + (pos_.Y2 - y) * (pos_.Y2 - y));
        mask_.Start();
        mask_.Clear();
        for (var quarter = 0; quarter < 4; quarter++)
        {
            var sector = BasePosCalc(radius, Math.Clamp(rate_ * 4 - quarter, 0, 1));
            for (var turn = 0; turn < quarter; turn++) sector = QuarterTurn(sector);
            mask_.Disp(mask, Move(sector, IsReverse ? -1 : 1, x, y), false);
        }
        base.Disp(player, ref key);
        mask_.End();
    }

    /// <summary>A share of the quarter between top and right: centre, top, half of the way, end of the way.</summary>
    static Qv.Position4 BasePosCalc(float radius, float share)
    {
        var angle = share * MathF.PI / 2;
        return new(0, 0, 0, radius, radius * MathF.Sin(angle / 2), radius * MathF.Cos(angle / 2),
            radius * MathF.Sin(angle), radius * MathF.Cos(angle));
    }

    static Qv.Position4 QuarterTurn(in Qv.Position4 p) => new(p.Y0, -p.X0, p.Y1, -p.X1, p.Y2, -p.X2, p.Y3, -p.X3);

    static Qv.Position4 Move(in Qv.Position4 p, float side, float x, float y) =>
        new(x + side * p.X0, y + p.Y0, x + side * p.X1, y + p.Y1, x + side * p.X2, y + p.Y2, x + side * p.X3, y + p.Y3);
}
