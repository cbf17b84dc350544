// What the hooks have worked out. Each modifier keeps its value until its hook runs again.
public sealed partial class BuffList
{
    /// <summary>The factor on the strength of the leader's arms at their last hit.</summary>
    public static float ArmsPowerUp { get; private set; } = 1;

    /// <summary>The factor on the cool time of the leader's arms at their last hit.</summary>
    public static float ArmsCtReduce { get; private set; } = 1;

    /// <summary>Whether the unit sleeps: it chooses no action, and stops in the middle of a step.</summary>
    public bool Sleep => GetBool(Id.BUFF_TYPE.SLEEP);

    /// <summary>Whether the unit stays alive at 0 hit points.</summary>
    public bool Guts => GetBool(Id.BUFF_TYPE.GUTS);

    // Set by the last hit that the unit dealt.
    public int AddDamage { get; private set; }
    public int AddDamageSkill { get; private set; }
    public float AppliedDamagePer { get; private set; } = 1;
    public bool Miss { get; private set; }
    public bool WholeAttack { get; private set; }
    public float WholeAttackPer { get; private set; } = 1;
    public bool Confusion { get; private set; }
    public float ConfusionPer { get; private set; } = 1;
    public bool HpDrain { get; private set; }
    public float HpDrainPer { get; private set; } = 1;

    // Set by the last hit that the unit took.
    public int AddTakenDamage { get; private set; }
    public float TakenDamagePer { get; private set; } = 1;
    public int DamageReduce { get; private set; }
    public float DefensePer { get; private set; } = 1;
    public bool Avoid { get; private set; }
    public bool InstantDeath { get; private set; }
    public bool Counter { get; private set; }
    public float CounterPer { get; private set; } = 1;
    public bool Reflection { get; private set; }
    public float ReflectionPer { get; private set; } = 1;

    // Set by the unit's actions.
    public int SlipDamage { get; private set; }
    public bool AttackDisable { get; private set; }
    public bool SkillDisable { get; private set; }
    public float AttackSpeedPer { get; private set; } = 1;
    public float MoveSpeedPer { get; private set; } = 1;
    public bool UniqueSkillImmediate { get; private set; }
    public float UniqueSkillCtReduce { get; private set; }

    // Set when an enemy weighs the unit's cell.
    public float ProvocationMag { get; private set; } = 1;
    public int CapacityUp { get; private set; }

    // Set by heals and by the unit's fall.
    public float RecoverUpPer { get; private set; } = 1;
    public int Regeneration { get; private set; }
    public int Revival { get; private set; }
    public int InvolveDamage { get; private set; }
    public int DiffusionDamage { get; private set; }

    float IBattleBuffs.ArmsPowerUp => ArmsPowerUp;
}
