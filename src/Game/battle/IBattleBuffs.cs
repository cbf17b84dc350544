/// <summary>What the buffs of a unit do to a hit.</summary>
public interface IBattleBuffs
{
    /// <summary>On the attacker's side.</summary>
    int AddDamage { get; }
    int AddDamageSkill { get; }
    float AppliedDamagePer { get; }

    /// <summary>Of the whole battle, for the leader's arms.</summary>
    float ArmsPowerUp { get; }

    /// <summary>On the defender's side.</summary>
    float DefensePer { get; }
    float TakenDamagePer { get; }
    int AddTakenDamage { get; }

    /// <summary>What barriers took of the last hit.</summary>
    int DamageReduce { get; }

    /// <summary>Lets barriers take up to the damage.</summary>
    void OnDamageReduce(int damage);
}
