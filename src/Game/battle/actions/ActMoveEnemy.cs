using System.Numerics;
using Engine;

/// <summary>An enemy's step to a neighbouring cell. It ends on arrival, or where an ally holds the enemy.</summary>
public sealed class ActMoveEnemy(UnitEnemy enemy) : ActProc(enemy)
{
    /// <summary>Seconds that a step takes without buffs.</summary>
    readonly float move_time_ = enemy.MoveSpeed;

    float timer_;
    Vector3 start_;

    public override bool Enable => base.Enable && !enemy.Block;

    public override float WaitTime => 0;

    public override void Start()
    {
        if (enemy.CurrentGrid is { } cell)
        {
            enemy.Passing();
            cell.Ally?.Passing();
            cell.AttackEnemy.Remove(enemy);
        }

        Active = true;
        timer_ = 0;
        enemy.Move();
        enemy.Buffs.OnMoveApply();
        enemy.DestGrid = enemy.GetDestinationRoom();
        enemy.PrevGrid = enemy.CurrentGrid!;
        start_ = enemy.Pos;
    }

    public override void Main()
    {
        if (enemy.Buffs.Sleep) return;
        enemy.Buffs.OnMoveApply();
        TrackCell();
        if (enemy.Block)
        {
            Active = false;
            enemy.Interrupt();
            return;
        }

        timer_ += Time.Delta * enemy.Buffs.MoveSpeedPer;
        var arrived = timer_ > move_time_;
        enemy.Pos = arrived
            ? enemy.DestGrid!.LocalPos
            : Vector3.Lerp(start_, enemy.DestGrid!.LocalPos, timer_ / move_time_);
        if (!arrived) return;

        // The next action is chosen in this frame, so that a walk doesn't stutter at each cell.
        Active = false;
        if (!enemy.IsDead) enemy.ActSelect();
    }

    /// <summary>Half way through the step the enemy changes from one cell to the next.</summary>
    void TrackCell()
    {
        var last = enemy.LastIntPos;
        var now = enemy.IntPos;
        if (now == last) return;
        var left = enemy.Field.GetMoveGrid(last.x, last.y);
        enemy.LastIntPos = now;

        // The leader's cell may have become full meanwhile. The enemy is then in no cell, because it must not attack
        // from where nobody can hit it.
        enemy.CurrentGrid = null;
        enemy.Field.GetMoveGrid(now.x, now.y)?.EnterGrid(enemy);
        left?.ExitGrid(enemy);
    }
}
