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

/// <summary>An enemy on the battle board as the formulas see it.</summary>
public interface IBattleEnemy : IBattleUnit
{
    MasterEnemy.Items Mst { get; }

    /// <summary>The most that it can have now.</summary>
    int Hp { get; }
}
