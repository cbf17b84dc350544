// Range patterns: which units and cells they reach. A pattern points to the right, and is mirrored in x for an enemy.
public sealed partial class GridField
{
    /// <summary>The cells of the pattern that is being looked at; kept so that targeting allocates nothing.</summary>
    readonly List<GridObj> reached_ = [];

    /// <summary>Refills the list with the units of a side within a range, including dead ones.</summary>
    public void UpdateTarget(
        List<Unit> target, Id.RANGE_TYPE range, UnitForce target_force, (int x, int y) pos, bool rev)
    {
        target.Clear();
        var allies = HasAllies(target_force);
        var enemies = HasEnemies(target_force);
        if (range == Id.RANGE_TYPE.ALL)
        {
            if (enemies) Append(target, battle_.EnemyList);
            if (allies) Append(target, battle_.AllyList);
            return;
        }

        CollectCells(reached_, pos, range, rev);
        foreach (var cell in reached_)
            if (allies && cell.Ally != null) target.Add(cell.Ally);
        foreach (var cell in reached_)
            if (enemies) Append(target, cell.InsideEnemy);
    }

    /// <summary>
    /// Refills the list with a unit's opponents within a range around its cell. <see cref="Id.RANGE_TYPE.NONE"/> stands
    /// for the unit's own range.
    /// </summary>
    public void UpdateTarget(Unit unit, List<Unit> target, Id.RANGE_TYPE chk_range, bool rev)
    {
        if (unit.GridPos is { } pos) UpdateTarget(target, OwnIfNone(unit, chk_range), unit.TargetForce, pos, rev);
        else target.Clear();
    }

    /// <summary>Whether anybody of a side is within the unit's reach.</summary>
    public bool TargetExist(Unit unit, UnitForce target_force, Id.RANGE_TYPE chk_range, bool rev)
    {
        if (unit.GridPos is not { } pos) return false;
        var allies = HasAllies(target_force);
        var enemies = HasEnemies(target_force);
        if (chk_range == Id.RANGE_TYPE.ALL)
            return allies ? battle_.AllyList.Count > 0 : enemies && battle_.EnemyList.Count > 0;

        foreach (var point in MasterData.Range[(int)OwnIfNone(unit, chk_range)].points)
        {
            if (GetGrid(pos.x + (rev ? -point.x : point.x), pos.y + point.y, true, false) is not { } cell) continue;
            if (allies && cell.Ally != null || enemies && cell.InsideEnemy.Count > 0) return true;
        }

        return false;
    }

    /// <summary>Refills the list with the cells to light for a range seen from a place.</summary>
    public void GetGridsByRange(List<GridObj> grid_list, (int x, int y) pos, Id.RANGE_TYPE chk_range)
    {
        if (chk_range != Id.RANGE_TYPE.ALL)
        {
            CollectCells(grid_list, pos, chk_range, rev: false);
            return;
        }

        grid_list.Clear();
        foreach (var cell in BaseGrids) grid_list.Add(cell);
        grid_list.Add(LeaderGrid);
    }

    /// <summary>
    /// Collects the base cells in the order of the pattern. If any point lies left of column 0, the leader's cell is
    /// added once, at the end.
    /// </summary>
    void CollectCells(List<GridObj> cells, (int x, int y) pos, Id.RANGE_TYPE range, bool rev)
    {
        cells.Clear();
        var reaches_leader = false;
        foreach (var point in MasterData.Range[(int)range].points)
        {
            var x = pos.x + (rev ? -point.x : point.x);
            reaches_leader |= x < 0;
            if (GetGrid(x, pos.y + point.y, false, false) is { } cell) cells.Add(cell);
        }

        if (reaches_leader) cells.Add(LeaderGrid);
    }

    static Id.RANGE_TYPE OwnIfNone(Unit unit, Id.RANGE_TYPE range) => range == Id.RANGE_TYPE.NONE ? unit.Range : range;

    static bool HasAllies(UnitForce force) => force is UnitForce.Ally or UnitForce.Everyone;

    static bool HasEnemies(UnitForce force) => force is UnitForce.Enemy or UnitForce.Everyone;

    /// <summary>Does what AddRange does, but without an enumerator on the heap.</summary>
    static void Append<T>(List<Unit> target, List<T> units) where T : Unit
    {
        foreach (var unit in units) target.Add(unit);
    }
}
