namespace Game.Tests.Data;

public class BattleFormulaTests
{
    public BattleFormulaTests() => World.Begin(file => file.GenericSkill = [new() { id = 1, rarity = 3 }, new() { id = 2, rarity = 6 }],
        (Id.CONSTANTS_FLOAT.ELEMENT_WEAK, 1.5), (Id.CONSTANTS_FLOAT.ELEMENT_STRONG, .5),
        (Id.CONSTANTS_FLOAT.ELEMENT_NORMAL, 1), (Id.CONSTANTS_FLOAT.ATK_MITIGATION_RATE, .01),
        (Id.CONSTANTS_FLOAT.SKILL_MITIGATION_RATE, .01), (Id.CONSTANTS_FLOAT.ARMS_MITIGATION_RATE, .01),
        (Id.CONSTANTS_FLOAT.ARMS_POWER_COEFFICIENT, 10), (Id.CONSTANTS_FLOAT.ARMS_INITIAL_POWER, 100),
        (Id.CONSTANTS_FLOAT.ARMS_EFFECT_COEFFICIENT, .5), (Id.CONSTANTS_FLOAT.HP_COEFFICIENT, 2),
        (Id.CONSTANTS_FLOAT.ATK_COEFFICIENT, 1), (Id.CONSTANTS_FLOAT.SKILL_COEFFICIENT, 1),
        (Id.CONSTANTS_FLOAT.DEF_COEFFICIENT, 1), (Id.CONSTANTS.HP_LOWEST, 100),
        (Id.CONSTANTS_FLOAT.ENEMY_SAKE_POWER_UNIQUE, .5), (Id.CONSTANTS_FLOAT.ENEMY_SAKE_POWER_RARE3, .25),
        (Id.CONSTANTS_FLOAT.COMBAT_POWER_COEFFICIENT, 1), (Id.CONSTANTS_FLOAT.ENEMY_SAKE_POWER_COEFFICIENT, .75),
        (Id.CONSTANTS_FLOAT.GET_SAKE_POWER_COEFFICIENT, .5),
        (Id.CONSTANTS_FLOAT.FIRST_SAKE_POWER_COEFFICIENT, .5), (Id.CONSTANTS_FLOAT.SAKE_POWER_TIME_COEFFICIENT, 7));

    [Theory]
    [InlineData(Id.ELEMENT.RED, Id.ELEMENT.RED, 100, 100, 100)]
    [InlineData(Id.ELEMENT.RED, Id.ELEMENT.GREEN, 100, 100, 150)]
    [InlineData(Id.ELEMENT.GREEN, Id.ELEMENT.RED, 100, 100, 50)]
    [InlineData(Id.ELEMENT.WHITE, Id.ELEMENT.BLACK, 100, 100, 150)]
    [InlineData(Id.ELEMENT.BLACK, Id.ELEMENT.WHITE, 100, 100, 150)]
    [InlineData(Id.ELEMENT.WHITE, Id.ELEMENT.RED, 100, 100, 100)]
    [InlineData(Id.ELEMENT.RED, Id.ELEMENT.RED, 100, 50, 150)] // half of it gets through in addition
    [InlineData(Id.ELEMENT.RED, Id.ELEMENT.RED, 1000, 0, 2000)] // twice at most
    [InlineData(Id.ELEMENT.RED, Id.ELEMENT.RED, 50, 9999, 5)] // a tenth at least
    [InlineData(Id.ELEMENT.RED, Id.ELEMENT.RED, 0, 9999, 1)]
    public void AHitDependsOnElementsAndDefence(Id.ELEMENT attacker, Id.ELEMENT defender, int atk, int def, int damage)
    {
        var from = new Unit { Element = attacker, Atk = atk };
        var to = new Unit { Element = defender, Def = def };
        Assert.Equal(damage, GameCalc.DamageCalc(from, to));
        Assert.Equal(damage, GameCalc.SkillDamageCalc(from, to, atk, 1));
    }

    [Fact]
    public void BuffsAddAndBarriersTake()
    {
        var attacker = new Unit { Atk = 100, AddDamage = 20, AppliedDamagePer = 1.5f };
        var defender = new Unit { Def = 200, DefensePer = .5f, TakenDamagePer = 2, AddTakenDamage = 7, Barrier = 60 };
        // 120 x 1.5 x 2 + 7, less 60
        Assert.Equal(307, GameCalc.DamageCalc(attacker, defender));
        defender.Barrier = 9999;
        Assert.Equal(0, GameCalc.DamageCalc(attacker, defender));
    }

    [Fact]
    public void ArmsHaveALeastPower()
    {
        var leader = new Unit { SkillPower = 50, ArmsPowerUp = 2 };
        // 100 + 10 x 3 = 130 against 130: 2 x 130 x 4 x 0.5
        Assert.Equal(520, GameCalc.ArmsDamageCalc(leader, new Unit { Def = 130 }, 4, 3));
        Assert.Equal(200, GameCalc.ArmsPowerCalc(leader, null!, 4, 3)); // what doesn't hurt begins lower
        Assert.Equal(75, GameCalc.SkillPowerCalc(leader, null!, 50, 1.5f));
        Assert.Equal(1, GameCalc.SkillPowerCalc(leader, null!, 0, 1));
    }

    [Fact]
    public void EnemiesLeaveSakePower()
    {
        var enemy = new Unit
        {
            Hp = 300,
            Atk = 40,
            SkillPower = 30,
            Def = 30,
            Mst = new() { unique_skill = 9, generic_skill_1 = 1, generic_skill_2 = 2 },
        };
        // 1.75 x (200 / 2 + 100) x 0.75 x 2 / 3
        Assert.Equal(175, GameCalc.SakePowerEnemy(enemy));
        Assert.Equal(21, GameCalc.GetSakePowerByEnemy(enemy, 20, 5)); // 175 / 4 x 0.5
        Assert.Equal(
            (166f, 33.3f, 1f, 99999),
            (GameCalc.InitialSakePower(1000, 3), MathF.Round(GameCalc.SakePowerRecover(1000, 3), 1),
                GameCalc.SakePowerRecover(1, 3), GameCalc.SakePowerMax(1, 3)));
    }

    [Fact]
    public void OnlyUnequalElementsAreShown()
    {
        Assert.Equal((true, true), (GameCalc.ElementCorrect(Id.ELEMENT.RED, Id.ELEMENT.GREEN, out var advantage), advantage));
        Assert.Equal((true, false), (GameCalc.ElementCorrect(Id.ELEMENT.RED, Id.ELEMENT.BLUE, out advantage), advantage));
        Assert.Equal((false, false), (GameCalc.ElementCorrect(Id.ELEMENT.RED, Id.ELEMENT.RED, out advantage), advantage));
    }

    sealed class Unit : IBattleEnemy, IBattleBuffs
    {
        public Id.ELEMENT Element { get; set; } = Id.ELEMENT.RED;
        public int Atk { get; set; }
        public int SkillPower { get; set; }
        public int Def { get; set; }
        public int Hp { get; set; }
        public MasterEnemy.Items Mst { get; set; } = null!;
        public IBattleBuffs Buffs => this;

        public int AddDamage { get; set; }
        public int AddDamageSkill { get; set; }
        public float AppliedDamagePer { get; set; } = 1;
        public float ArmsPowerUp { get; set; } = 1;
        public float DefensePer { get; set; } = 1;
        public float TakenDamagePer { get; set; } = 1;
        public int AddTakenDamage { get; set; }
        public int DamageReduce { get; set; }

        public int Barrier;

        public void OnDamageReduce(int damage) => DamageReduce = Math.Min(damage, Barrier);
    }
}
