/// <summary>What a unit's buffs do to a hit.</summary>
public interface IBattleBuffs
{
    // On the attacker's side.
    int AddDamage { get; }
    int AddDamageSkill { get; }
    float AppliedDamagePer { get; }

    /// <summary>A factor on the strength of the leader's arms, for the whole battle.</summary>
    float ArmsPowerUp { get; }

    // On the defender's side.
    float DefensePer { get; }
    float TakenDamagePer { get; }
    int AddTakenDamage { get; }

    /// <summary>How much of the last hit barriers have taken.</summary>
    int DamageReduce { get; }

    /// <summary>Lets barriers take up to this damage.</summary>
    void OnDamageReduce(int damage);
}
