/// <summary>A unit on the battle board as the formulas see it.</summary>
public interface IBattleUnit
{
    Id.ELEMENT Element { get; }

    /// <summary>Corrected by the terrain, as are the other two.</summary>
    int Atk { get; }
    int SkillPower { get; }
    int Def { get; }

    IBattleBuffs Buffs { get; }
}
