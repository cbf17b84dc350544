/*
 * Checks each kind of buff by a table: Cases names a buff and a probe, and Probes maps the name to
 * the plain result and to the method that measures it. A measuring method builds its scene on a
 * fresh Duel, calls give on the unit concerned at the moment when the buff has to be there, and
 * returns one whole number. The same methods run once more with an empty give, so a wrong scene
 * shows up apart from a wrong buff. The buff row must be rewritten before the measuring starts,
 * because give only adds it by its id.
 */
using static Game.Tests.Battles.Duel;
using static Id.BUFF_TYPE;

namespace Game.Tests.Battles;

/// <summary>Every kind of buff in a hit, a step or a fall, against numbers worked out by hand.</summary>
public sealed class BuffKindTests(Arena arena) : IClassFixture<Arena>
{
    /// <summary>The row that a case rewrites, and one that stays as it is.</summary>
    const int Tried = 1, Other = 5;

    /// <summary>
    /// Options are plain numbers in the table and in the buff row, hence the cast.
    /// </summary>
    const int Green = (int)Id.ELEMENT.GREEN;

    /// <summary>
    /// What is measured, and what that gives without a buff. The buff goes to the unit that is passed to give.
    /// </summary>
    static readonly Dictionary<string, (int Plain, Func<Duel, Action<Unit>, int> Measure)> Probes = new()
    {
        ["dealt"] = (100, (duel, give) => Dealt(duel, give)),
        ["dealt to a boss"] = (100, (duel, give) => Dealt(duel, give, boss: true)),
        ["dealt to the weaker"] = (130, (duel, give) => Dealt(duel, give, Id.ELEMENT.GREEN)),
        ["dealt to the stronger"] = (80, (duel, give) => Dealt(duel, give, Id.ELEMENT.BLUE)),
        ["dealt by a skill"] = (200, DealtBySkill),
        ["dealt by arms"] = (200, (duel, give) => UseArms(duel, give).Dealt),
        ["dealt to the bystander"] = (0, (duel, give) => Attack(duel, give).Bystander),
        ["lost by attacking"] = (0, (duel, give) => Attack(duel, give).Own),
        ["dealt in an attack"] = (100, (duel, give) => Attack(duel, give).Target),
        ["taken"] = (100, (duel, give) => Taken(duel, give)),
        ["taken from the weaker"] = (80, (duel, give) => Taken(duel, give, Id.ELEMENT.GREEN)),
        ["taken from the stronger"] = (130, (duel, give) => Taken(duel, give, Id.ELEMENT.BLUE)),
        ["sent back"] = (0, SentBack),
        ["ms between attacks"] = (2000, AttackWait),
        ["hundredths of a cell in 1 s"] = (50, Walked),
        ["steps up of 1000"] = (10, Provoked),
        ["skills at once"] = (0, (duel, give) => Skills(duel, give, rate: 0, seconds: 1)),
        ["skills in 16 s"] = (1, (duel, give) => Skills(duel, give, rate: 100, seconds: 16)),
        ["s of skill cool time"] = (14, SkillCoolTime),
        ["s of arms cool time"] = (20, (duel, give) => UseArms(duel, give).CoolTime),
        ["most hit points"] = (1000, (duel, give) => Entered(duel, give).Hp),
        ["held of four"] = (2, Held),
        ["healed"] = (100, Healed),
        ["healed in 2.5 s"] = (0, Regenerated),
        ["left after a deadly hit"] = (-1, LeftAfterDeath),
        ["dealt by a friend's fall"] = (0, (duel, give) => Fall(duel, give, duel.Friend())),
        ["dealt by an enemy's fall"] = (0, (duel, give) => Fall(duel, give, duel.Enemy())),
        ["value of a new buff"] = (100, NewBuffValue),
    };

    /// <summary>
    /// Kind, its two options and its value; what is measured; what comes out. The friend holds two enemies.
    /// </summary>
    public static readonly TheoryData<Id.BUFF_TYPE, int, int, int, string, int> Cases = new()
    {
        { ADD_DAMAGE, 0, 0, 30, "dealt", 130 },
        { ADD_SKILL_DAMAGE, 0, 0, 30, "dealt by a skill", 260 },
        { ARMOR, 0, 0, 30, "taken", 70 },
        { APPLIED_DAMAGE_UP, 25, 0, 1, "dealt", 125 },
        { APPLIED_DAMAGE_UP_B, 50, 0, 1, "dealt by a skill", 300 },
        { APPLIED_DAMAGE_DOWN, 25, 0, 1, "dealt", 75 },
        { APPLIED_DAMAGE_DOWN, 150, 0, 1, "dealt", 1 },
        { TAKEN_DAMAGE_UP, 25, 0, 1, "taken", 125 },
        { TAKEN_DAMAGE_DOWN, 25, 0, 1, "taken", 75 },
        { TAKEN_DAMAGE_DOWN_B, 50, 0, 1, "taken", 50 },
        { SLIP_DAMAGE, 0, 0, 30, "lost by attacking", 30 },
        { BLIND, 0, 0, 1, "dealt", 0 },
        { AVOID, 0, 0, 1, "taken", 0 },
        { AS_UP, 25, 0, 1, "ms between attacks", 1600 },
        { AS_UP_B, 100, 0, 1, "ms between attacks", 1000 },
        { AS_DOWN, 50, 0, 1, "ms between attacks", 4000 },
        { AS_DOWN, 100, 0, 1, "ms between attacks", 20000 },
        { MOVE_UP, 50, 0, 1, "hundredths of a cell in 1 s", 75 },
        { MOVE_DOWN, 40, 0, 1, "hundredths of a cell in 1 s", 30 },
        { SEALED_ATTACK, 0, 0, 1, "dealt in an attack", 0 },
        { SEALED_SKILL, 0, 0, 1, "skills in 16 s", 0 },
        { PROVOCATION, 9900, 0, 1, "steps up of 1000", 500 },
        { PROVOCATION_B, 3300, 0, 1, "steps up of 1000", 250 },
        { MAX_HP_UP, 25, 0, 1, "most hit points", 1250 },
        { MAX_HP_UP_B, 50, 0, 1, "most hit points", 1500 },
        { SLEEP, 25, 0, 1, "taken", 125 },
        { SLEEP, 25, 0, 1, "hundredths of a cell in 1 s", 0 },
        { SLEEP, 25, 0, 1, "dealt in an attack", 0 },
        { ADD_TAKEN_DAMAGE, 0, 0, 30, "taken", 130 },
        { KILLER_BOSS, 25, 0, 1, "dealt to a boss", 125 },
        { KILLER_BOSS, 25, 0, 1, "dealt", 100 },
        { KILLER_BOSS_B, 50, 0, 1, "dealt to a boss", 150 },
        { KILLER_MOB, 25, 0, 1, "dealt", 125 },
        { KILLER_MOB, 25, 0, 1, "dealt to a boss", 100 },
        { KILLER_MOB_B, 50, 0, 1, "dealt", 150 },
        { ARMS_POWER_UP, 50, 0, 1, "dealt by arms", 300 },
        { ARMS_CT_REDUCE, 25, 0, 1, "s of arms cool time", 15 },
        { UNIQUE_SKILL_CT_REDUCE, 50, 0, 1, "s of skill cool time", 7 },
        { UNIQUE_SKILL_CT_REDUCE_B, 150, 0, 1, "s of skill cool time", 0 },
        { WHOLE_ATTACK, 50, 0, 1, "dealt to the bystander", 50 },
        { WHOLE_ATTACK, 50, 0, 1, "dealt in an attack", 100 },
        { UNIQUE_SKILL_IMMEDIATE, 0, 0, 1, "skills at once", 1 },
        { CAPACITY_UP, 1, 0, 1, "held of four", 3 },
        { GUTS, 0, 0, 1, "left after a deadly hit", 0 },
        { REVIVAL, 0, 0, 300, "left after a deadly hit", 300 },
        { ADD_BUFF_AT_DOWN, 14, 0, 5, "left after a deadly hit", 0 },
        { INVOLVE, 0, 0, 60, "dealt by a friend's fall", 60 },
        { INVOLVE, 0, 0, 60, "dealt by an enemy's fall", 0 },
        { DIFFUSION, 0, 0, 60, "dealt by an enemy's fall", 60 },
        { DIFFUSION, 0, 0, 60, "dealt by a friend's fall", 0 },
        { REGENERATION, 0, 0, 30, "healed in 2.5 s", 60 },
        { RECOVER_UP, 25, 0, 1, "healed", 125 },
        { RECOVER_UP_B, 50, 0, 1, "healed", 150 },
        { APPLIED_DAMAGE_UP_BLOCK, 25, 3, 1, "dealt", 150 },
        { APPLIED_DAMAGE_UP_BLOCK_B, 25, 1, 1, "dealt", 125 },
        { TAKEN_DAMAGE_DOWN_BLOCK, 25, 3, 1, "taken", 50 },
        { TAKEN_DAMAGE_DOWN_BLOCK_B, 25, 1, 1, "taken", 75 },
        { CONFUSION, 25, 0, 1, "lost by attacking", 25 },
        { HP_DRAIN, 25, 0, 1, "lost by attacking", -25 },
        { HP_DRAIN_B, 50, 0, 1, "lost by attacking", -50 },
        { COUNTER, 25, 0, 1, "sent back", 25 },
        { COUNTER_B, 50, 0, 1, "sent back", 50 },
        { REFLECTION, 75, 0, 1, "sent back", 75 },
        { INSTANT_DEATH, 100, 0, 1, "taken", 1000 },
        { INSTANT_DEATH, -1, 0, 1, "taken", 100 },
        { DEFENSE_DOWN, 100, 0, 1, "taken", 120 },
        { APPLIED_DAMAGE_UP_STR_ELM, 50, 0, 1, "dealt to the weaker", 195 },
        { APPLIED_DAMAGE_UP_STR_ELM, 50, 0, 1, "dealt to the stronger", 80 },
        { APPLIED_DAMAGE_UP_STR_ELM_B, 100, 0, 1, "dealt to the weaker", 260 },
        { APPLIED_DAMAGE_UP_WEK_ELM, 50, 0, 1, "dealt to the stronger", 120 },
        { APPLIED_DAMAGE_UP_WEK_ELM, 50, 0, 1, "dealt", 100 },
        { TAKEN_DAMAGE_DOWN_STR_ELM, 50, 0, 1, "taken from the weaker", 40 },
        { TAKEN_DAMAGE_DOWN_STR_ELM_B, 25, 0, 1, "taken from the weaker", 60 },
        { TAKEN_DAMAGE_DONW_WEK_ELM, 50, 0, 1, "taken from the stronger", 65 },
        { APPLIED_DAMAGE_UP_ELM, 50, Green, 1, "dealt to the weaker", 195 },
        { APPLIED_DAMAGE_UP_ELM, 50, Green, 1, "dealt", 100 },
        { TAKEN_DAMAGE_DOWN_ELM, 50, Green, 1, "taken from the weaker", 40 },
        { APPLIED_DAMAGE_UP_BUFF, Other, 50, 1, "dealt", 150 },
        { APPLIED_DAMAGE_UP_BUFF, Other + 1, 50, 1, "dealt", 100 },
        { STATUS_REGIST, Other, 75, 1, "value of a new buff", 25 },
        { STATUS_REGIST, Other, 100, 1, "value of a new buff", 0 },
    };

    /// <summary>
    /// Taken from the keys, so a new probe gets its check without a buff by itself.
    /// </summary>
    public static TheoryData<string> ProbeNames => [.. Probes.Keys];

    [Theory]
    [MemberData(nameof(Cases))]
    public void ABuffChangesWhatItShould(Id.BUFF_TYPE type, int opt1, int opt2, int value, string probe, int expected)
    {
        // The kind and its options belong to the row, the value to the buff that give adds. For
        // APPLIED_DAMAGE_UP with 25 the value is only 1 and the 25 is a percentage, while
        // ADD_DAMAGE counts its value of 30 as damage.
        var duel = new Duel(arena);
        duel.BuffRow(Tried, type, opt1, opt2);
        AssertMeasure(probe, expected, Probes[probe].Measure(duel, unit => unit.Buffs.Add(Tried, value, 1)));
    }

    /// <summary>
    /// The plain numbers are what the expected ones in Cases are worked out from, so when one fails
    /// here, the cases of that probe mean little.
    /// </summary>
    [Theory]
    [MemberData(nameof(ProbeNames))]
    public void WithoutABuffTheNumbersArePlain(string probe) =>
        AssertMeasure(probe, Probes[probe].Plain, Probes[probe].Measure(new(arena), _ => { }));

    /// <summary>
    /// A new member of the enumeration fails here until Cases has a row for it; UNDEFINE is the one
    /// exception.
    /// </summary>
    [Fact]
    public void TheTableHasEveryKind() =>
        Assert.Equal([UNDEFINE], Enum.GetValues<Id.BUFF_TYPE>().Except(Cases.Select(row => row.Data.Item1)));

    /// <summary>A thousand draws may be some 40 off.</summary>
    static void AssertMeasure(string probe, int expected, int measured) =>
        Assert.Equal(expected, measured, tolerance: probe == "steps up of 1000" ? 40.0 : 0);

    /// <summary>
    /// Puts a friend and two enemies into one cell, both held, which buffs that count held enemies
    /// rely on: 25 percent for each of two gives 150, and with a limit of one 125. The enemy
    /// returned came first and is therefore the one she strikes; the second is kept still, so that
    /// it adds no damage of its own.
    /// </summary>
    static (UnitAlly Friend, UnitEnemy Enemy) Pair(
        Duel duel, Id.ELEMENT enemy_element = Id.ELEMENT.RED, bool boss = false)
    {
        // The row is shared, so both enemies get the element. Against the red friend green is the
        // weaker, with 130 for 100, and blue the stronger, with 80.
        duel.EnemyRow.element = enemy_element;
        var pair = (duel.Friend(), duel.Enemy(boss: boss));
        duel.Still(duel.Enemy());
        return pair;
    }

    /// <summary>
    /// Measures a single hit by the friend, who has the buff, without letting game time pass. The
    /// factors multiply: 100 against green is 130, and with 50 percent more against the weaker 195.
    /// </summary>
    static int Dealt(Duel duel, Action<Unit> give, Id.ELEMENT element = Id.ELEMENT.RED, bool boss = false)
    {
        var (friend, enemy) = Pair(duel, element, boss);
        // APPLIED_DAMAGE_UP_BUFF asks whether the target has a certain buff. This one makes the
        // case with Other come to 150, while Other + 1 finds nothing and stays at 100.
        enemy.Buffs.Add(Other, 1, 1);
        give(friend);
        Hit(friend, enemy);
        return Lost(enemy);
    }

    /// <summary>
    /// The mirror image of Dealt: the friend has the buff and the enemy strikes. From blue she
    /// takes 130, and half of that with TAKEN_DAMAGE_DONW_WEK_ELM at 50, which is 65.
    /// </summary>
    static int Taken(Duel duel, Action<Unit> give, Id.ELEMENT element = Id.ELEMENT.RED)
    {
        var (friend, enemy) = Pair(duel, element);
        give(friend);
        Hit(enemy, friend);
        return Lost(friend);
    }

    /// <summary>
    /// The skill is begun first, and the damage is then dealt by hand with a power of 2. A flat
    /// addition comes before that factor: 100 and 30 make 130, doubled 260.
    /// </summary>
    static int DealtBySkill(Duel duel, Action<Unit> give)
    {
        var (friend, enemy) = Pair(duel);
        give(friend);
        friend.Skill();
        enemy.Damage(friend, 100, 2, false, false);
        return Lost(enemy);
    }

    /// <summary>One whole attack of a friend who has lost 500 before.</summary>
    static (int Target, int Bystander, int Own) Attack(Duel duel, Action<Unit> give)
    {
        var (friend, enemy) = Pair(duel);
        // The struck enemy is kept still as well, so what the friend loses comes from her own
        // attack alone.
        duel.Still(enemy);
        // Below her maximum she has room to be healed, which lets a drain show: 25 percent of 100
        // comes out as a loss of -25.
        friend.NowHp -= 500;
        give(friend);
        // Long enough for one attack and too short for a second, as attacks are 2 s apart.
        duel.Wait(.9f);
        // Index 1 is the second enemy held, which a plain attack leaves alone. The 500 taken
        // before is subtracted again.
        return (Lost(enemy), Lost(friend.CurrentGrid!.BlockEnemy[1]), Lost(friend) - 500);
    }

    /// <summary>
    /// The friend doesn't strike, so whatever the enemy loses was sent back to it. One attack of
    /// 100 falls into the 0.9 s, and a COUNTER of 25 returns 25.
    /// </summary>
    static int SentBack(Duel duel, Action<Unit> give)
    {
        var (friend, enemy) = Pair(duel);
        give(duel.Still(friend));
        duel.Wait(.9f);
        return Lost(enemy);
    }

    /// <summary>
    /// A faster pace divides the wait: 2000 ms at 125 percent are 1600, and at 50 percent 4000.
    /// Slowing by 100 percent gives 20000, so the pace doesn't sink below a tenth.
    /// </summary>
    static int AttackWait(Duel duel, Action<Unit> give)
    {
        var friend = duel.Friend();
        give(friend);
        friend.Attack();
        return (int)MathF.Round(friend.AttackSpeed * 1000);
    }

    static int Walked(Duel duel, Action<Unit> give)
    {
        var enemy = duel.Enemy(4, 1);
        give(enemy);

        // The first frame chooses the step.
        duel.Arena.Game.Step(31);
        return (int)MathF.Round((4 - enemy.Pos.X) * 100);
    }

    /// <summary>The enemy goes forward with a weight of 99, and to the friend above it with 1.</summary>
    static int Provoked(Duel duel, Action<Unit> give)
    {
        // One in a hundred draws goes to the friend, about 10 in 1000. A PROVOCATION of 9900
        // percent lifts her weight of 1 to about 100 against 99, hence some 500; 3300 percent
        // lifts it to about a third of 99, hence some 250.
        duel.EnemyRow.weight_front = 99;
        duel.EnemyRow.weight_down = 1;
        var friend = duel.Friend(2, 0);
        give(friend);
        var enemy = duel.Enemy(2, 1);
        // No step runs between the draws, so the enemy stays where it is and each draw has the
        // same choice.
        return Enumerable.Range(0, 1000).Count(_ => enemy.GetDestinationRoom() == friend.CurrentGrid);
    }

    /// <summary>
    /// Buffs that count at the entry are given by passive skills in the game, which fire just before.
    /// </summary>
    static UnitAlly Entered(Duel duel, Action<Unit> give)
    {
        var friend = duel.Friend();
        give(friend);
        // Friend has placed her already; entering again with the buff in place lets it count, so
        // that MAX_HP_UP with 25 turns 1000 hit points into 1250.
        friend.Pop();
        return friend;
    }

    static int Skills(Duel duel, Action<Unit> give, int rate, int seconds)
    {
        var friend = Entered(duel, give);
        // With a rate of 0 no skill comes by chance, so one at once can only be the buff's doing.
        // With 100 and a cool time of 14 s, 16 s hold just one.
        duel.FriendRow.unique_skill_rate = rate;
        // She attacks for the whole time and needs a target that outlasts it.
        duel.Still(duel.Enemy()).ChangeHpMax(9000);
        var skills = 0;
        var was_casting = false;
        for (var step = 0; step < seconds * 30; step++)
        {
            duel.Arena.Game.Step();
            // She is invincible while casting, over many frames, so only the change from no to yes
            // counts as a skill.
            if (friend.IsInvincible && !was_casting) skills++;
            was_casting = friend.IsInvincible;
        }

        return skills;
    }

    static int SkillCoolTime(Duel duel, Action<Unit> give)
    {
        var friend = duel.Friend();
        give(friend);
        // A skill made for the purpose is measured right after its cool time is set, before any of
        // it runs down. A reduction of 150 percent ends at 0, not below.
        var skill = ActSkill.Create(friend, duel.Arena.Core, friend.Chara.UniqueSkill);
        skill.SetCoolTime();
        return (int)skill.CoolTime;
    }

    /// <summary>
    /// The leader's skill power of 100, times an arms power of 20, times 0.1. It is a friend who has the buff.
    /// </summary>
    static (int Dealt, int CoolTime) UseArms(Duel duel, Action<Unit> give)
    {
        // Both figures are read when the arms are used, so the row is rewritten first. With the
        // buffs 200 becomes 300, and 20 s less a quarter 15.
        var row = duel.Arena.Rewrite(MasterData.Arms[3001], arms =>
        {
            arms.power_0 = 20;
            arms.cooltime_0 = 20;
        });
        duel.Arena.Core.LeaderUnit.SkillPower = 100;
        var (friend, enemy) = Pair(duel);
        give(friend);
        // The strike is aimed at 2, 1, the cell in which Pair has put everybody.
        var strike = duel.Arena.UseArms(new(1, row.id), 2, 1);
        return (Lost(enemy), (int)strike.CoolTime);
    }

    static int Held(Duel duel, Action<Unit> give)
    {
        Entered(duel, give);
        // Count makes the enemies one at a time and asks each on arrival, so the result is the
        // number that found room.
        return Enumerable.Range(0, 4).Count(_ => duel.Enemy().Block);
    }

    static int Healed(Duel duel, Action<Unit> give)
    {
        var friend = Entered(duel, give);
        // Healing stops at the maximum, so she starts from 1 to leave room for all of it.
        friend.NowHp = 1;
        friend.HpRecover(100);
        return friend.NowHp - 1;
    }

    static int Regenerated(Duel duel, Action<Unit> give)
    {
        var friend = Entered(duel, give);
        friend.NowHp = 1;
        // Healing comes once a second, so 2.5 s hold two portions of 30; the half second keeps the
        // end away from the third.
        duel.Wait(2.5f);
        return friend.NowHp - 1;
    }

    /// <summary>-1 when it has fallen.</summary>
    static int LeftAfterDeath(Duel duel, Action<Unit> give)
    {
        var friend = Entered(duel, give);
        friend.HpReduce(Hp);
        duel.Arena.Game.Step(2);
        // The cell is asked first because hit points alone don't tell: with GUTS she still stands
        // at 0, which is not the same as having fallen.
        return friend.CurrentGrid!.Ally == null ? -1 : friend.NowHp;
    }

    /// <summary>What an enemy in the same cell loses, all through the fall.</summary>
    static int Fall(Duel duel, Action<Unit> give, Unit falling)
    {
        // Neither unit strikes, so the bystander's whole loss comes from the fall. INVOLVE works
        // when a friend falls and DIFFUSION when an enemy does, each tried the other way round for
        // a 0.
        var bystander = duel.Still(duel.Enemy());
        give(duel.Still(falling));
        falling.HpReduce(Hp);
        // The harm may come at any moment of the fall, so the loss is read only after its end.
        duel.Arena.Game.Until(() => falling.IsEnd);
        return Lost(bystander);
    }

    static int NewBuffValue(Duel duel, Action<Unit> give)
    {
        var friend = Entered(duel, give);
        friend.Buffs.Add(Other, 100, 1);
        // A resistance of 75 leaves 25 of 100. At 100 percent the result is 0 whether the buff was
        // refused or kept with nothing in it.
        return friend.Buffs.Find(Other)?.Value ?? 0;
    }
}
