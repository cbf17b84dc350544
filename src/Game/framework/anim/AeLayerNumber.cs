namespace Qv;

/// <summary>Writes a number with twelve neighbouring sprites: the digits, the point and the minus sign.</summary>
public class AeLayerNumber : AeLayerAtlas
{
    const byte Point = 10, Minus = 11;

    Atlas? atlas_;
    int id0_;

    /// <summary>Digits always shown; 0 for as many as the number has.</summary>
    readonly int digit_;

    /// <summary>
    /// The last digit stands in the layer's box and the number grows to the left; else the first one, and to the right.
    /// </summary>
    protected bool right_;

    long number_ = -1;
    double decimal_;

    /// <summary>The glyphs show <see cref="decimal_"/>, not <see cref="number_"/>.</summary>
    bool fraction_;

    /// <summary>The glyphs, the last one first.</summary>
    readonly byte[] img_;
    int count_;

    public AeLayerNumber(Atlas atlas, int id0, bool right, int digit) : base(null)
    {
        atlas_ = atlas;
        id0_ = id0;
        right_ = right;
        digit_ = digit;
        img_ = new byte[global::System.Math.Max(32, digit + 5)]; // three decimals, the point and the sign
        Number = 0;
    }

    /// <summary>Other glyphs, from the digit 0 on.</summary>
    public void SetAtlas(Atlas atlas, int id0)
    {
        atlas_ = atlas;
        id0_ = id0;
    }

    public override long Number
    {
        get => number_;
        set
        {
            if (value == number_ && !fraction_) return;
            number_ = value;
            fraction_ = false;
            count_ = 0;
            AddWhole(value < 0 ? 0 - (ulong)value : (ulong)value, value < 0);
        }
    }

    /// <summary>With up to three decimals, further ones are cut off.</summary>
    public override double Decimal
    {
        get => decimal_;
        set
        {
            if (value == decimal_ && fraction_) return;
            decimal_ = value;
            fraction_ = true;
            count_ = 0;
            // What a float leaves out must not cost a digit: 0.7f shows as 0.7.
            var thousandths = (ulong)(global::System.Math.Abs(value) * 1000 + .001);
            for (var i = 0; i < 3; i++, thousandths /= 10)
                if (count_ > 0 || thousandths % 10 != 0) img_[count_++] = (byte)(thousandths % 10);
            if (count_ > 0) img_[count_++] = Point;
            AddWhole(thousandths, value < 0);
        }
    }

    void AddWhole(ulong number, bool negative)
    {
        var digits = 0;
        do
        {
            img_[count_++] = (byte)(number % 10);
            number /= 10;
        }
        while (++digits < digit_ || digit_ <= 0 && number != 0);
        if (negative) img_[count_++] = Minus;
    }

    public override void Disp(AePlayer player, ref AePlayer.FrameData key) =>
        Disp(player, ref key, Shade(player, key.Color));

    protected void Disp(AePlayer player, ref AePlayer.FrameData key, ColorEx color)
    {
        if (atlas_ == null) return;
        var first = right_ ? 1 - count_ : 0;
        for (var i = 0; i < count_; i++)
        {
            var glyph = id0_ + img_[count_ - 1 - i];
            if (glyph >= atlas_.Length) continue; // some sets have no point or minus
            Tex = atlas_[glyph];
            SetPosAtlas(player, ref key);
            Move(key.XX * (first + i), key.XY * (first + i));
            Sprite.Disp(Tex, pos_, color, key.Attr);
        }
    }

    void Move(float x, float y)
    {
        pos_.X0 += x;
        pos_.X1 += x;
        pos_.X2 += x;
        pos_.X3 += x;
        pos_.Y0 += y;
        pos_.Y1 += y;
        pos_.Y2 += y;
        pos_.Y3 += y;
    }
}
