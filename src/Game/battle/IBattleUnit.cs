/// <summary>A unit on the battle board as the formulas see it.</summary>
public interface IBattleUnit
{
    Id.ELEMENT Element { get; }

    /// <summary>Includes what the terrain does, like the next two.</summary>
    int Atk { get; }
    int SkillPower { get; }
    int Def { get; }

    IBattleBuffs Buffs { get; }
}
