/*
 * Rewrites single buff rows and follows what becomes of the buffs made from them. The usual path
 * is to set a row through the duel, add the buff by its id, then strike with Duel.Hit or let time
 * pass, and read the loss or the value left. Rows are changed before the buff is added, and
 * bystanders are kept still so that only the intended hit counts. The last test goes through
 * characters, skills and dishes instead of adding the first buff by hand.
 */
using static Id.BUFF_TYPE;
using Operator = Id.OPERATOR_TYPE;
using Trigger = Id.TRIGGER_TYPE;
using Wear = Id.REMOVE_TYPE;

namespace Game.Tests.Battles;

/// <summary>
/// What holds for buffs of every kind: triggers, wear, stacking, and how several of them count together.
/// </summary>
public sealed class BuffRuleTests(Arena arena) : IClassFixture<Arena>
{
    /// <summary>
    /// A red friend with 405 of 1000 hit points holds one of two enemies in column 2, 2.5 s after her placing.
    /// </summary>
    [Theory]
    [InlineData(Trigger.HP, Operator.EQUAL, 40, true)]
    [InlineData(Trigger.HP, Operator.GT, 40, false)]
    [InlineData(Trigger.LEADER_HP, Operator.GTE, 100, true)]
    [InlineData(Trigger.LEADER_HP, Operator.LT, 100, false)]
    [InlineData(Trigger.PUT_CHARA_NUM, Operator.EQUAL, 2, true)]
    [InlineData(Trigger.PUT_ENEMY_NUM, Operator.LTE, 1, false)]
    [InlineData(Trigger.BLOCK_NUM, Operator.LTE, 1, true)]
    [InlineData(Trigger.ALIVE_TIME, Operator.EQUAL, 2, true)]
    [InlineData(Trigger.ELAPSED_TIME, Operator.GT, 1, true)]
    [InlineData(Trigger.LINE, Operator.EQUAL, 3, true)]
    [InlineData(Trigger.LINE, Operator.UNDEFINE, 3, false)]
    [InlineData(Trigger.ELEMENT_MINE, Operator.LT, (int)Id.ELEMENT.RED, true)]
    [InlineData(Trigger.ELEMENT_THEIRS, Operator.EQUAL, (int)Id.ELEMENT.RED, false)]
    public void ABuffCountsOnlyWhileItsTriggerHolds(Trigger trigger, Operator comparison, int with, bool holds)
    {
        var duel = new Duel(arena);
        var row = duel.BuffRow(1, APPLIED_DAMAGE_UP, 50);
        row.trigger = trigger;
        row.operator_type = comparison;
        row.trigger_param = with;
        var friend = duel.Still(duel.Friend());
        var enemy = duel.Still(duel.Enemy());
        // Counts among the enemies on the board but stands apart, so the friend still holds only
        // one.
        duel.Still(duel.Enemy(4, 0));
        friend.NowHp = 405;
        friend.Buffs.Add(1, 1, 1);
        duel.Wait(2.5f);
        // The trigger is judged at the hit, not when the buff was added; otherwise the cases about
        // time could not hold.
        Duel.Hit(friend, enemy);
        Assert.Equal(holds ? 150 : 100, Duel.Lost(enemy));
    }

    /// <summary>
    /// With a percentage, the number is the part that stays: 55 twice in 2.5 s turns 100 into 55
    /// and then 30. A value that time wears down to 0 takes the buff away, hence the null.
    /// ADD_DAMAGE isn't worn by a hit taken, and SLEEP loses its 30 twice in one.
    /// </summary>
    [Theory]
    [InlineData(ADD_TAKEN_DAMAGE, Wear.REDUCE_VALUE, 30, 70, 70)]
    [InlineData(ADD_TAKEN_DAMAGE, Wear.REDUCE_PER, 55, 55, 55)]
    [InlineData(ADD_TAKEN_DAMAGE, Wear.TIME_REDUCE_VALUE, 30, 100, 40)]
    [InlineData(ADD_TAKEN_DAMAGE, Wear.TIME_REDUCE_PER, 55, 100, 30)]
    [InlineData(ADD_TAKEN_DAMAGE, Wear.TIME_REDUCE_VALUE, 50, 100, null)]
    [InlineData(ADD_DAMAGE, Wear.REDUCE_VALUE, 30, 100, 100)]
    [InlineData(SLEEP, Wear.REDUCE_VALUE, 30, 40, 40)]
    [InlineData(COUNTER, Wear.REDUCE_VALUE, 30, 70, 70)]
    public void AValueOf100WearsByAHitOrByTime(Id.BUFF_TYPE type, Wear wear, int reduce, int after_hit, int? after_time)
    {
        var duel = new Duel(arena);
        var row = duel.BuffRow(1, type);
        row.remove_cond = wear;
        row.reduce = reduce;
        var friend = duel.Friend();
        friend.Buffs.Add(1, 100, 1);
        // The enemy is still and two columns away, so this stays the only hit during the wait.
        Duel.Hit(duel.Still(duel.Enemy(4, 0)), friend);
        Assert.Equal(after_hit, friend.Buffs.Find(1)!.Value);
        duel.Wait(2.5f);
        Assert.Equal(after_time, friend.Buffs.Find(1)?.Value);
    }

    [Fact]
    public void StackingIsLimitedAndKeepsTheStrongerMagnification()
    {
        var duel = new Duel(arena);
        duel.BuffRow(1, APPLIED_DAMAGE_UP, 25).add_max = 10;
        var buffs = duel.Friend().Buffs;
        // The limit of 10 doesn't cut a first buff, so 50 goes in whole. The next addition cuts 51
        // down to 10. The last argument multiplies the option: 25 percent twice is .5, which
        // outlives the weaker .25 of the second.
        buffs.Add(1, 50, 2);
        Assert.Equal(50, buffs.Find(1)!.Value);
        buffs.Add(1, 1, 1);
        Assert.Equal((1, 10, .5f), (buffs.Count, buffs.Find(1)!.Value, buffs.GetMaxOpt1_Per(APPLIED_DAMAGE_UP)));
    }

    /// <summary>
    /// Of one kind the larger percentage counts, 50 and not 75, but a kind and its B variant add
    /// up, and so do two of the ELM kind. ADD_DAMAGE sums the values, 10 and 10.
    /// </summary>
    [Theory]
    [InlineData(APPLIED_DAMAGE_UP, APPLIED_DAMAGE_UP, 150)]
    [InlineData(APPLIED_DAMAGE_UP, APPLIED_DAMAGE_UP_B, 175)]
    [InlineData(APPLIED_DAMAGE_UP_ELM, APPLIED_DAMAGE_UP_ELM, 175)]
    [InlineData(ADD_DAMAGE, ADD_DAMAGE, 120)]
    public void TwoBuffsGiveTheLargerOrTheSum(Id.BUFF_TYPE one, Id.BUFF_TYPE other, int damage)
    {
        var duel = new Duel(arena);
        var friend = duel.Friend();
        var enemy = duel.Enemy();
        friend.Buffs.Add(duel.BuffRow(1, one, 50, (int)Id.ELEMENT.RED).id, 10, 1);
        friend.Buffs.Add(duel.BuffRow(2, other, 25, (int)Id.ELEMENT.RED).id, 10, 1);
        Duel.Hit(friend, enemy);
        Assert.Equal(damage, Duel.Lost(enemy));
    }

    [Fact]
    public void ShieldsBreakOneAfterTheOther()
    {
        var duel = new Duel(arena);
        var friend = duel.Friend();
        var enemy = duel.Enemy();
        friend.Buffs.Add(duel.BuffRow(1, ARMOR).id, 60, 1);
        friend.Buffs.Add(duel.BuffRow(2, ARMOR).id, 60, 1);
        Duel.Hit(enemy, friend);
        // The hit of 100 uses up the first 60 and takes 40 from the second, leaving 20. The empty
        // shield can still be found right after the hit.
        Assert.Equal((0, 0, 20), (Duel.Lost(friend), friend.Buffs.Find(1)!.Value, friend.Buffs.Find(2)!.Value));
    }

    [Theory]
    [InlineData("passive", 1)]
    [InlineData("dish", 1)]
    [InlineData("skill", 1)]
    [InlineData("skill", 100)]
    public void TheGutsOfTheSampleWorldOutlastOneDeadlyHitAndComeOnlyOnce(string source, int level)
    {
        const int Violet = 1007, GutsSkill = 117, Omelette = 1;
        var duel = new Duel(arena);
        arena.Rewrite(MasterData.Foods[Omelette], row => (row.skill_1, row.open_rank_1, row.slot_1) = (GutsSkill, 1, 0));
        // Her own skill is switched off in the other cases, so the guts can only come from the
        // source under test.
        if (source != "skill") arena.Rewrite(MasterData.Chara[Violet], row => row.unique_skill_rate = 0);
        var friend = arena.Friend(Violet, 2, 1, chara =>
        {
            chara.Lv = level;
            chara.Rank = 4;
            if (source == "passive")
            {
                chara.GeneralSkillId[0] = GutsSkill;
                chara.GeneralSkillLv[0] = 1;
            }
            else if (source == "dish")
            {
                chara.FoodUID = Teams.NewDish(Omelette).UID;
            }
        });
        // Waits until the guts are there and any cast is over, as she is invincible during one.
        arena.Game.Until(() => friend.Buffs.Guts && !friend.IsInvincible);

        friend.HpReduce(friend.Hp);
        duel.Wait(.5f);
        // The full hit points are gone and half a second has passed, yet the same unit holds the
        // cell.
        Assert.Same(friend, arena.Cell(2, 1).Ally);
        // Even with a buff added anew, the next single point brings her down within one step.
        friend.Buffs.Add(116, 2, 1);
        friend.HpReduce(1);
        arena.Game.Step();
        Assert.Null(arena.Cell(2, 1).Ally);
    }
}
