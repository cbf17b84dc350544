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

    // OnDamage: the unit's last blow, also one that missed.
    public int AddDamage { get; private set; }
    public float AppliedDamagePer { get; private set; } = 1;
    public bool Miss { get; private set; }
    public bool WholeAttack { get; private set; }
    public float WholeAttackPer { get; private set; } = 1;
    public bool Confusion { get; private set; }
    public float ConfusionPer { get; private set; } = 1;
    public bool HpDrain { get; private set; }
    public float HpDrainPer { get; private set; } = 1;

    // OnTakenDamage: the last blow against the unit, also one that missed.
    public int AddTakenDamage { get; private set; }
    public float TakenDamagePer { get; private set; } = 1;
    public float DefensePer { get; private set; } = 1;
    public bool Avoid { get; private set; }
    public bool InstantDeath { get; private set; }
    public bool Counter { get; private set; }
    public float CounterPer { get; private set; } = 1;
    public bool Reflection { get; private set; }
    public float ReflectionPer { get; private set; } = 1;

    /// <summary>What shields have kept off the unit at its last hit.</summary>
    public int DamageReduce { get; private set; }

    // The unit's actions, from their choice to their cool time.
    public int SlipDamage { get; private set; }
    public bool AttackDisable { get; private set; }
    public bool SkillDisable { get; private set; }
    public float AttackSpeedPer { get; private set; } = 1;
    public int AddDamageSkill { get; private set; }
    public float MoveSpeedPer { get; private set; } = 1;
    public float UniqueSkillCtReduce { get; private set; }

    /// <summary>Worked out when the unit comes, and again at each unique skill.</summary>
    public bool UniqueSkillImmediate { get; private set; }

    // OnPop and OnInterval.
    public int CapacityUp { get; private set; }
    public int Regeneration { get; private set; }

    /// <summary>The factor on the weight of an ally's cell when an enemy last chose a step.</summary>
    public float ProvocationMag { get; private set; } = 1;

    /// <summary>The factor on the last heal.</summary>
    public float RecoverUpPer { get; private set; } = 1;

    // The unit's fall.
    public int Revival { get; private set; }
    public int InvolveDamage { get; private set; }
    public int DiffusionDamage { get; private set; }
}
