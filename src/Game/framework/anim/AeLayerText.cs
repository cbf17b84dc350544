namespace Qv;

/// <summary>Shows a text that code supplies.</summary>
public class AeLayerText(string text, Text.Environment environment, ColorEx color) : AeLayer
{
    public string Str = text;

    /// <summary>Multiplied with the key's colour.</summary>
    public ColorEx Col = color;

    /// <summary>Belongs to this layer, which writes the pivot in each tick.</summary>
    public Text.Environment Env = environment;

    long number_ = long.MaxValue;
    double decimal_ = double.MaxValue;

    /// <summary>What <see cref="Str"/> was written from; another text has to be written anew.</summary>
    Written from;

    enum Written
    {
        String,
        Number,
        Decimal,
    }

    public override string String
    {
        get => Str;
        set
        {
            Str = value;
            from = Written.String;
        }
    }

    public override long Number
    {
        get => number_;
        set
        {
            if (value == number_ && from == Written.Number) return;
            number_ = value;
            from = Written.Number;
            Str = value.ToString();
        }
    }

    /// <summary>As few digits as tell the value, at most 15.</summary>
    public override double Decimal
    {
        get => decimal_;
        set
        {
            if (value == decimal_ && from == Written.Decimal) return;
            decimal_ = value;
            from = Written.Decimal;
            Str = value.ToString("G15");
        }
    }

    public override ColorEx Color { get => Col; set => Col = value; }
    public override Text.Environment Environment { get => Env; set => Env = value; }

    public override void Disp(AePlayer player, ref AePlayer.FrameData key)
    {
        pos_.X0 = player.X + key.XX;
        pos_.Y0 = player.Y + key.XY;
        Env.PivotX = key.YX;
        Env.PivotY = key.YY;
        Text.Disp(Str, pos_.X0, pos_.Y0, Shade(player, Col * key.Color), Env, key.XZ, key.XW, (short)(uint)key.Color2);
    }
}
