using System.Text.RegularExpressions;
using static Id.BUFF_TYPE;

namespace Game.Tests.Battles;

/// <summary>
/// Every skill and all arms of the sample world are used on a full board, and do what their texts promise: no less, no
/// more.
/// </summary>
public sealed class SkillTextTests(Arena arena) : IClassFixture<Arena>
{
    const string Hurt = "hurt", Healed = "healed", Number = @"(\{\d\}|\d+)%";

    /// <summary>A row that a test may rewrite: only dishes give it.</summary>
    const int SpareBuff = 208;

    const int Sting = 9;

    /// <summary>Hit points of a weakened unit.</summary>
    const int Left = 2000;

    /// <summary>Words of the texts, what they promise, and whether that is for the user's own side.</summary>
    static readonly (string Words, object Effect, bool Own)[] Promises =
    [
        (@"(敵|相手)(みんな|とその上下)?に(\{3\})?ダメージ|大きなダメージ|をはら", Hurt, false),
        (@"\}回復|仲間を回復", Healed, true),
        ($"(?<!への|につき、)攻撃[がを](しばらく)?{Number}(あがる|あがり|あげる|強く|、守り)", APPLIED_DAMAGE_UP, true),
        ($"受けるダメージ[がを]{Number}へ(?<!につき、.*)|守りが{Number}あがる", TAKEN_DAMAGE_DOWN, true),
        ($"{Number}はやく", AS_UP, true),
        ($"体力が{Number}ふえる", MAX_HP_UP, true),
        ("引きつける|寄ってきやすく", PROVOCATION, true),
        ($"攻撃で与えたダメージの{Number}を回復", HP_DRAIN, true),
        ($"(?<!攻撃で)与えたダメージの{Number}を回復", Healed, true),
        ($"受けたダメージの{Number}を返す", REFLECTION, true),
        ("ふんばる", GUTS, true),
        ("回復しつづける", REGENERATION, true),
        ("盾がつく", ARMOR, true),
        ("奥義の待ち時間", UNIQUE_SKILL_CT_REDUCE, true),
        ("得意な相手への攻撃", APPLIED_DAMAGE_UP_STR_ELM, true),
        ("大物でない敵への攻撃", KILLER_MOB, true),
        ("大物への攻撃", KILLER_BOSS, true),
        ("なぐり返す", COUNTER, true),
        ("回復される量", RECOVER_UP, true),
        ("につき、攻撃", APPLIED_DAMAGE_UP_BLOCK, true),
        ("につき、受けるダメージ", TAKEN_DAMAGE_DOWN_BLOCK, true),
        ("武具の威力", ARMS_POWER_UP, true),
        ("倒れるとき", INVOLVE, true),
        ("よける", AVOID, true),
        ("眠らせる", SLEEP, false),
        ($"足[がを]{Number}", MOVE_DOWN, false),
        ($"攻撃[もを]{Number}おそく", AS_DOWN, false),
        ($"攻撃[もを]{Number}さ[がげ]る", APPLIED_DAMAGE_DOWN, false),
        ($"守り[がも]{Number}さ[がげ]る", DEFENSE_DOWN, false),
        ("動くたびに", SLIP_DAMAGE, false),
        ("攻撃[がも]外れる", BLIND, false),
        ("攻撃できなく|攻撃させない", SEALED_ATTACK, false),
    ];

    /// <summary>
    /// Words for a place, the first that is found counts, and its cells row by row as seen from (2, 1) facing right.
    /// </summary>
    static readonly (string Words, string Cells)[] Places =
    [
        ("その上下|前のたて一列", "...#. ...#. ...#."),
        ("前の十字", "...#. ..### ...#."),
        ("前に広がる", "...#. ..##. ...#."),
        ("いちばん近い", "..... ...#. ....."),
        ("目の前", "..... ..##. ....."),
        ("前のよこ一列|前2マス", "..... ..### ....."),
        ("まわり", ".###. .###. .###."),
        ("十字", "..#.. .###. ..#.."),
        ("よこ一列", "..... ##### ....."),
        ("たて一列", "..#.. ..#.. ..#.."),
        ("みんな", "##### ##### #####"),
        ("", "..... ..#.. ....."),
    ];

    [Fact]
    public void EveryUniqueSkillDoesWhatItSays()
    {
        var of_enemies = MasterData.Enemy.Values.Select(row => row.unique_skill).ToHashSet();
        Assert.All(MasterData.UniqueSkill.Values, skill =>
        {
            var duel = new Duel(arena);
            duel.FriendRow.unique_skill_1 = skill.id;
            duel.EnemyRow.unique_skill = skill.id;
            Unit user = of_enemies.Contains(skill.id) ? duel.Enemy() : duel.Friend();
            var units = Fill(duel, user);
            var cures = skill.text.Contains("ひりひりを治す");
            if (cures) user.Buffs.Add(Sting, 1, 1);

            GiveSkillAtOnce(duel, user);
            arena.Game.Until(() => user.IsInvincible, 30).Until(() => !user.IsInvincible, 60);

            var changes = units.ToDictionary(unit => unit, Changes);
            AssertPromises(skill.text, user.Force, changes);
            AssertPlace(skill.text, user.Force, changes);
            if (skill.opt1 == Id.SKILL_TYPE.BUFF) return;
            var strongest = units.Max(unit =>
                skill.opt1 == Id.SKILL_TYPE.ATTACK ? Left - unit.NowHp : unit.NowHp - Left);
            Assert.Equal(100 * MasterData.UniqueSkillParam[skill.id, 1]!.mag1, strongest, tolerance: 1);
        });
    }

    /// <summary>Enemies stand behind the friend and in the other rows, and none before her.</summary>
    [Fact]
    public void ASkillThatAimsDoesSoWhereItsTextSays() =>
        Assert.All(MasterData.UniqueSkill.Values.Where(skill => skill.text.Contains("いちばん近い")), skill =>
        {
            var duel = new Duel(arena);
            duel.FriendRow.unique_skill_1 = skill.id;
            duel.Still(arena.Core.LeaderUnit);
            var user = duel.Friend();
            foreach (var (x, y) in arena.Field.BaseGrids.Cast<GridObj>().Select(cell => cell.IntPos))
                if (y != user.GridPos!.Value.y || x < user.GridPos.Value.x) duel.Still(duel.Enemy(x, y));
            GiveSkillAtOnce(duel, user);
            var acts = false;
            for (var step = 0; step < 30; step++)
            {
                arena.Game.Step();
                acts |= user.IsInvincible;
            }
            Assert.True(acts != skill.text.StartsWith("前で", StringComparison.Ordinal), skill.text);
        });

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void AllArmsDoWhatTheySayAndTheirSecondEffectNeedsItsLevel(int extra_level) =>
        Assert.All(MasterData.Arms.Values, row =>
        {
            var duel = new Duel(arena);
            var units = Fill(duel, null!);
            arena.UseArms(new(1, row.id) { ExtraLv = extra_level }, 2, 1);

            var text = extra_level == 0 ? row.text : row.text2;
            var changes = units.ToDictionary(unit => unit, Changes);
            AssertPromises(text, UnitForce.Ally, changes);
            AssertPlace(text, UnitForce.Ally, changes);
            var percentages = units.SelectMany(Buffs).Select(buff => $"{buff.Opt1}%").Where(percent => percent != "0%");
            Assert.Equal(Regex.Matches(text, Number).Select(match => match.Value).ToHashSet(), percentages.ToHashSet());
        });

    [Fact]
    public void EveryPassiveSkillDoesWhatItSays()
    {
        var of_cards = MasterData.Card.Values.Select(row => row.skill).ToHashSet();
        var of_enemies = MasterData.Enemy.Values.SelectMany(row => new[] { row.generic_skill_1, row.generic_skill_2 })
            .ToHashSet();
        Assert.All(MasterData.GenericSkill.Values.Where(skill => !of_cards.Contains(skill.id)), skill =>
        {
            var duel = new Duel(arena);
            arena.Rewrite(skill, row => row.cond_opt1 = 100);
            var friend = duel.Friend();
            var enemy = duel.Enemy();
            var (holder, opponent) = of_enemies.Contains(skill.id) ? ((Unit)enemy, (Unit)friend) : (friend, enemy);
            duel.Still(opponent).ChangeHpMax(2 * Left);
            Weaken(holder);
            holder.GenSkills.Add(skill.id, 1);
            if (skill.cond == Id.CONDITION_TYPE.SKILL) GiveSkillAtOnce(duel, holder);
            else holder.Pop();
            arena.Game.Step(2);

            // A hit that misses is still a hit, and leaves the hit points to tell of heals alone.
            if (skill.cond == Id.CONDITION_TYPE.DAMAGED)
            {
                opponent.Buffs.Add(10, 99, 1);
                Duel.Hit(opponent, holder);
                opponent.Buffs.Remove(10);
            }

            var changes = new[] { holder, opponent }.ToDictionary(unit => unit, Changes);
            changes[opponent].Remove(Healed);
            if (holder.Hp > 2 * Left) changes[holder].Remove(Healed);
            AssertPromises(skill.text, holder.Force, changes);
        });
    }

    static void GiveSkillAtOnce(Duel duel, Unit user)
    {
        duel.BuffRow(SpareBuff, UNIQUE_SKILL_IMMEDIATE);
        user.Buffs.Add(SpareBuff, 1, 1);
        user.Buffs.OnPop();
        user.Buffs.Remove(SpareBuff);
    }

    /// <summary>
    /// A friend and an enemy in every cell but the user's. All are weakened, and all but the user stand still.
    /// </summary>
    List<Unit> Fill(Duel duel, Unit user)
    {
        duel.Still(arena.Core.LeaderUnit);
        List<Unit> units = user == null ? [] : [user];
        foreach (var (x, y) in arena.Field.BaseGrids.Cast<GridObj>()
            .Select(cell => cell.IntPos)
            .Where(place => place != user?.GridPos))
            units.AddRange(duel.Still(duel.Friend(x, y)), duel.Still(duel.Enemy(x, y)));
        units.ForEach(Weaken);
        return units;
    }

    static IEnumerable<Buff> Buffs(Unit unit) =>
        MasterData.Buff.Keys.Where(id => id != Duel.StillBuff).Select(unit.Buffs.Find).OfType<Buff>();

    /// <summary>Leaves it so many hit points that no skill fells it, and room for as many more.</summary>
    static void Weaken(Unit unit)
    {
        unit.ChangeHpMax(2 * Left - unit.Hp);
        unit.NowHp = Left;
    }

    /// <summary>What has happened to a unit since it was weakened. A twin counts as its kind.</summary>
    static HashSet<string> Changes(Unit unit)
    {
        var changes = Buffs(unit).Select(buff => Regex.Replace(buff.Type.ToString(), "_B$", "")).ToHashSet();
        if (unit.NowHp != Left) changes.Add(unit.NowHp < Left ? Hurt : Healed);
        return changes;
    }

    /// <summary>In the order in which the text gives them.</summary>
    static IEnumerable<(string Effect, bool Own)> Promised(string text) =>
        from promise in Promises
        let match = Regex.Match(text.Replace("\n", ""), promise.Words)
        where match.Success
        orderby match.Index
        select (promise.Effect.ToString(), promise.Own);

    static void AssertPromises(string text, UnitForce side, Dictionary<Unit, HashSet<string>> changes)
    {
        var seen = changes.SelectMany(unit => unit.Value.Select(effect => (effect, unit.Key.Force == side))).Distinct();
        Assert.NotEmpty(seen);
        Assert.Equal(
            $"{text}: {string.Join(' ', Promised(text).Order())}", $"{text}: {string.Join(' ', seen.Order())}");
    }

    /// <summary>
    /// The first promise reaches all of its side in the place that the first line names, and nobody else.
    /// </summary>
    static void AssertPlace(string text, UnitForce side, Dictionary<Unit, HashSet<string>> changes)
    {
        var (effect, own) = Promised(text).First();
        var rows = Places.First(place => Regex.IsMatch(text.Split('\n')[0], place.Words)).Cells.Split(' ');
        foreach (var (unit, happened) in changes.Where(unit => unit.Key.Force == side == own))
        {
            var (x, y) = unit.GridPos!.Value;
            var reached = rows[y][side == UnitForce.Ally ? x : 4 - x] == '#';
            Assert.True(reached == happened.Contains(effect), $"{text}: {effect} at ({x}, {y}) should be {reached}");
        }
    }
}
