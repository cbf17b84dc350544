namespace Game.Tests.Battles;

/// <summary>
/// Units with round numbers on the practice board: 1000 hit points, 100 of everything else, all of one element,
/// an attack every 2 s, a step in 2 s, and no skill unless a test gives one, which then cools for 14 s. A plain hit deals
/// 100.
/// </summary>
public sealed class Duel
{
    public const int FriendId = 1001, EnemyId = 2001, Hp = 1000;

    /// <summary>A unique skill for an enemy.</summary>
    public const int EnemySkill = 901;

    /// <summary>The row that <see cref="Still"/> rewrites; no skill of a friend or an enemy gives it.</summary>
    public const int StillBuff = 302;

    public Duel(Arena arena)
    {
        Arena = arena.Practice();
        FriendRow = arena.Rewrite(MasterData.Chara[FriendId], row =>
        {
            row.element = Id.ELEMENT.RED;
            row.attack_speed = 2;
            row.battle_capacity = 2;
            row.unique_skill_rate = 0;
        });
        foreach (var skill in new[] { FriendRow.unique_skill_1, EnemySkill })
            arena.Rewrite(MasterData.UniqueSkillParam[skill, 1]!, row => row.cool_time = 14);
        EnemyRow = arena.Rewrite(MasterData.Enemy[EnemyId], row =>
        {
            row.element = Id.ELEMENT.RED;
            row.attack_speed = row.move = 2;
            row.weight_up = row.weight_down = 0;
        });
    }

    public Arena Arena { get; }

    /// <summary>May be changed further.</summary>
    public MasterChara.Items FriendRow { get; }

    public MasterEnemy.Items EnemyRow { get; }

    public static int Lost(Unit unit) => unit.Hp - unit.NowHp;

    /// <summary>A normal hit, without the time that an attack takes.</summary>
    public static void Hit(Unit attacker, Unit target) => target.Damage(attacker, -1, 0, false, false);

    public UnitAlly Friend(int x = 2, int y = 1, Action<CharaData>? prepare = null) =>
        Round(Arena.Friend(FriendId, x, y, prepare));

    public UnitEnemy Enemy(int x = 2, int y = 1, bool boss = false) => Round(Arena.Enemy(EnemyId, x, y, boss: boss));

    /// <summary>It neither walks nor attacks, and takes plain damage.</summary>
    public T Still<T>(T unit) where T : Unit
    {
        BuffRow(StillBuff, Id.BUFF_TYPE.SLEEP);
        unit.Buffs.Add(StillBuff, 1, 1);
        return unit;
    }

    /// <summary>Makes the row of that id a buff that is always on and never wears.</summary>
    public MasterBuff.Items BuffRow(int id, Id.BUFF_TYPE type, int opt1 = 0, int opt2 = 0) =>
        Arena.Rewrite(MasterData.Buff[id], row =>
        {
            row.type = type;
            row.opt1 = opt1;
            row.opt2 = opt2;
            row.add_max = 9999;
            row.remove_cond = Id.REMOVE_TYPE.NONE;
            row.trigger = Id.TRIGGER_TYPE.NONE;
        });

    public void Wait(float seconds) => Arena.Game.Wait(seconds);

    static T Round<T>(T unit) where T : Unit
    {
        unit.Atk = unit.SkillPower = unit.Def = 100;
        unit.ChangeHpMax(Hp - unit.Hp);
        return unit;
    }
}
