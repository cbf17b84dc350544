using System.Numerics;
using QvUtil;
using Layers = AeId.BattlePopNumber;

/// <summary>
/// A number over a unit. The number of a hit drifts in the direction of the blow, that of a heal rises.
/// </summary>
public sealed class IndicateDamage() : IndicateBase(Id.Ae.BattlePopNumber)
{
    public enum Type
    {
        Normal,
        Advantage,
        Disadvantage,
        Recover,
    }

    /// <summary>The colour of each type of number.</summary>
    static readonly Qv.ColorEx[] COLOR = [new(0xD5FFFEFF), new(0xEF5104FF), new(0x007EFFFF), new(0x00FF3CFF)];

    AeLayerNumberColor? number_;
    int damage_;
    Type type_;
    bool critical_, is_ally_;

    public void Start(Unit unit, int damage, Type type, bool critical)
    {
        damage_ = damage;
        type_ = type;
        critical_ = critical;
        is_ally_ = unit.Force == UnitForce.Ally;
        Vector2 drift = type == Type.Recover ? new(0, 100) : new(is_ally_ ? -50 : 50, 50);
        Start(unit, OnBody(unit), drift);
    }

    protected override void Init()
    {
        ae_[Layers.Number] = number_ ??= new(atlas_, AtlasId.Battle.BattleNumGray80px00, false, 0);
        number_.Color = COLOR[(int)type_];
        number_.Right = is_ally_;
        number_.Number = damage_;
        ae_[Layers.Plate].Visible = false;
        ae_.PlayAndHold(critical_ ? Layers.Big : Layers.Normal);
    }
}
