using QvUtil;
using Sprites = AtlasId.Battle;

/// <summary>Draws the hit point gauges of the units, each with the icon of its element.</summary>
public sealed class UIGauge : ISafeDelete
{
    const float WidthScale = .7f, IconOffset = 50, IconSize = 32;

    /// <summary>The icon of each element, beginning with element 1.</summary>
    static readonly int[] ELEMENT_ICON =
    [
        Sprites.BattleElementIconRed, Sprites.BattleElementIconBlue, Sprites.BattleElementIconGreen,
        Sprites.BattleElementIconWhite, Sprites.BattleElementIconBlack,
    ];

    static readonly Qv.ColorEx AllyBar = new(0x9FE864FF), EnemyBar = new(0xFF7C64FF);

    readonly Qv.Atlas atlas_ = Loader.Atlas.LoadAsync(Id.Atlas.Battle);

    public bool Ready => atlas_.Ready;

    /// <summary>Draws a gauge around a point of the virtual screen. The bar empties from the right.</summary>
    public void Disp(float x, float y, float rate, UnitForce force, Id.ELEMENT elm)
    {
        var is_ally = force == UnitForce.Ally;
        var back = atlas_[Sprites.GaugeBase];
        var bar = atlas_[Sprites.GaugeBar];
        var width = bar.W * WidthScale;
        var filled = new Qv.Rect(x - width / 2 + .5f, y - bar.H / 2 + .5f, width * rate, bar.H);
        Qv.Sprite.Disp(back, x, y, back.W * WidthScale, back.H, Qv.Attribute.NORMAL);
        Qv.Sprite.Disp(bar, filled, is_ally ? AllyBar : EnemyBar, Qv.Attribute.NORMAL);

        if ((int)elm < 1 || (int)elm > ELEMENT_ICON.Length) return;
        var icon = atlas_[ELEMENT_ICON[(int)elm - 1]];
        Qv.Sprite.Disp(icon, is_ally ? x - IconOffset : x + IconOffset, y, IconSize, IconSize, Qv.Attribute.NORMAL);
    }

    public void Delete() => atlas_.SafeDelete();
}
