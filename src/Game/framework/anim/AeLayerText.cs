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

    /// <summary>What <see cref="Write"/> was given last, and how much of the array that fills.</summary>
    char[] characters_ = [];
    int length_;

    /// <summary>What the text was written from; another text has to be written anew.</summary>
    Written from_;

    enum Written
    {
        String,
        Number,
        Decimal,
        Characters,
    }

    public override string String
    {
        get => from_ == Written.Characters ? Shown.ToString() : Str;
        set
        {
            Str = value;
            from_ = Written.String;
        }
    }

    public override long Number
    {
        get => number_;
        set
        {
            if (value == number_ && from_ == Written.Number) return;
            number_ = value;
            from_ = Written.Number;
            Str = value.ToString();
        }
    }

    /// <summary>As few digits as tell the value, at most 15.</summary>
    public override double Decimal
    {
        get => decimal_;
        set
        {
            if (value == decimal_ && from_ == Written.Decimal) return;
            decimal_ = value;
            from_ = Written.Decimal;
            Str = value.ToString("G15");
        }
    }

    public override ColorEx Color { get => Col; set => Col = value; }
    public override Text.Environment? Environment { get => Env; set => Env = value!; }

    protected ReadOnlyMemory<char> Shown =>
        from_ == Written.Characters ? characters_.AsMemory(0, length_) : Str.AsMemory();

    public override void Write(ReadOnlySpan<char> text)
    {
        if (characters_.Length < text.Length) characters_ = new char[text.Length];
        text.CopyTo(characters_);
        length_ = text.Length;
        from_ = Written.Characters;
    }

    public override void Disp(AePlayer player, ref AePlayer.FrameData key)
    {
        pos_.X0 = player.X + key.XX;
        pos_.Y0 = player.Y + key.XY;
        Env.PivotX = key.YX;
        Env.PivotY = key.YY;
        var shade = Shade(player, Col * key.Color);
        Text.Disp(Shown, pos_.X0, pos_.Y0, shade, Env, key.XZ, key.XW, (short)(uint)key.Color2);
    }
}
