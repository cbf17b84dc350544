using Content.Pictures;

namespace Content.Figures;

/// <summary>A figure of one picture: an enemy of the board.</summary>
public sealed class Creature(Drawing sprite) : IRig
{
    public const string Source = "content/chara/Enemy.svg", Movements = "content/chara/enemy-motion.txt";

    /// <summary>All are equally wide; the enemy tables make some larger.</summary>
    const float Width = 416;

    /// <summary>Sprites of this width are drawn as finely as the characters.</summary>
    const float Common = 260;

    public float Fineness => sprite.Width / Common;

    public (float X, float Y) Hand => default;

    public float TurnOf(string bone) => 0;

    // The sources look to the left, as an enemy does. The game mirrors its figures, which look to the right like all
    // others.
    public Drawing Draw(string picture, float detail)
    {
        var scale = Width / sprite.Width;
        var (width, height) = ((int)MathF.Ceiling(Body.Width * detail), (int)MathF.Ceiling(Body.Height * detail));
        var box = FormattableString.Invariant($"0 {Body.Top} {width / detail} {height / detail}");
        var place = FormattableString.Invariant($"translate({300 + Width / 2} {722 - sprite.Height * scale})");
        var mirror = FormattableString.Invariant($"scale({-scale} {scale})");
        var svg = SvgSheet.Document(width, height, box, $"<g transform=\"{place} {mirror}\">{sprite.Svg}</g>");
        return sprite with { Name = picture, Width = width, Height = height, Svg = svg };
    }
}
