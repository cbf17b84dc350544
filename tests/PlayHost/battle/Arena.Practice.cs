using Engine;

namespace PlayHost;

// A wave that sends nobody and never ends: a test puts on the board whom it needs.
public sealed partial class Arena
{
    public const int PracticeQuest = 101;

    /// <summary>Undoes what <see cref="Rewrite"/> has changed, the last change first.</summary>
    readonly Stack<Action> undo = [];

    /// <summary>The core of the practice wave, as long as no other fight has begun.</summary>
    BattleCore practice = null!;

    public GridField Field => Core.GridField;

    /// <summary>An empty board with the leader. Every friend, enemy, card and arms can be used on it.</summary>
    public Arena Practice()
    {
        RestoreTables();
        if (practice == null || practice != Core || !Core.IsMain) BeginPractice();
        else Sweep();
        Rng.Seed(1);
        return this;
    }

    /// <summary>
    /// Changes a row of a master table until the next <see cref="Practice"/> or <see cref="RestoreTables"/>.
    /// </summary>
    public T Rewrite<T>(T row, Action<T> change) where T : class, IMasterItem
    {
        var before = typeof(T).GetFields().ToDictionary(field => field, field => field.GetValue(row));
        undo.Push(() =>
        {
            foreach (var (field, value) in before) field.SetValue(row, value);
        });
        change(row);
        return row;
    }

    public void RestoreTables()
    {
        while (undo.TryPop(out var restore)) restore();
    }

    /// <summary>A base cell, or with x below 0 the leader's.</summary>
    public GridObj Cell(int x, int y) => Field.GetGrid(x, y, true, false)!;

    /// <summary>Places a new friend as the hand would.</summary>
    public UnitAlly Friend(int id, int x, int y, Action<CharaData>? prepare = null)
    {
        var chara = Teams.NewChara(id);
        prepare?.Invoke(chara);
        Core.PutChara(Cell(x, y), chara.UID);
        return Cell(x, y).Ally!;
    }

    /// <summary>An enemy that has just arrived in the middle of a cell.</summary>
    public UnitEnemy Enemy(int id, int x, int y, int level = 1, bool boss = false)
    {
        var enemy = Core.EnemyFactory.Spawn(id, level, boss, y);
        var cell = Cell(x, y);
        enemy.DestGrid = enemy.PrevGrid = cell;
        enemy.Pos = cell.LocalPos;
        enemy.LastIntPos = cell.IntPos;
        cell.EnterGrid(enemy);
        enemy.SpineObj.UpdatePos();
        return enemy;
    }

    public ActCard? Card(int id, int x, int y)
    {
        Core.PutCard(Cell(x, y), Teams.NewCard(id).UID);
        return Cell(x, y).Card;
    }

    /// <summary>Uses arms on a cell as the arms bar does: the board waits until they have struck.</summary>
    /// <param name="each_step">Runs after each step of the strike.</param>
    public ActArms UseArms(ArmsData arms, int x, int y, Action? each_step = null)
    {
        var strike = new ActArms(arms, Core);
        Core.UIArms.IsArmsActive = true;
        for (strike.Start(Cell(x, y)); strike.Active; each_step?.Invoke())
        {
            strike.Main();
            Game.Step();
        }

        strike.SetCoolTime();
        Core.UIArms.IsArmsActive = false;
        return strike;
    }

    void BeginPractice()
    {
        // Before the fight begins: how many steps the loading takes must not show in it.
        Begin(PracticeQuest, Teams.Of(Teams.Friends.Take(2)), load_more: LoadEverybody);
        practice = Core;
        Core.WaveList[0] = Core.Current with { SpawnNum = 1000, SpawnInterval = float.MaxValue };
    }

    static void LoadEverybody()
    {
        foreach (var friend in Teams.Friends)
        {
            UnitAlly.Preload(new(friend));
            EffectManager.LoadAction(MasterData.UniqueSkill[MasterData.Chara[friend].unique_skill_2].action);
        }

        foreach (var enemy in MasterData.Enemy.Keys) UnitEnemy.Preload(enemy);
        foreach (var action in MasterData.Action.Keys) EffectManager.LoadAction(action);
    }

    void Sweep()
    {
        foreach (var friend in Core.AllyListAll.Skip(1))
        {
            friend.Change();
            friend.Object.Destroy();
        }

        Core.AllyList.RemoveRange(1, Core.AllyList.Count - 1);
        Core.AllyListAll.RemoveRange(1, Core.AllyListAll.Count - 1);
        Core.EnemyFactory.Clear();
        foreach (var cell in Field.BaseGrids.Cast<GridObj>().Append(Field.LeaderGrid))
        {
            cell.InsideEnemy.Clear();
            cell.BlockEnemy.Clear();
            cell.AttackEnemy.Clear();
            cell.Card = null;
            cell.SetTerrain(0);
        }

        Core.LeaderUnit.Buffs.Clear();
        Core.LeaderUnit.Reset();
        Core.DetailLog.Delete();
        Core.EnemyLineObj.Clear();
        Field.ChangeColors(null, false);
        EffectManager.StopImmediate();
        Game.Step();
    }
}
