/*
 * Drives the board of a running game through one Arena, which xUnit shares among the tests of the
 * class. A test sets the scene with a new Duel, or with Practice for picking, then places units,
 * asks the field directly or lets game time pass, and compares cells. Rows such as EnemyRow are
 * changed on the duel, so a change has to come before the units or steps that it is meant for.
 * Names turns cells into text such as "21 L", in which order matters and a null leaves no trace.
 */
using static Id.RANGE_TYPE;

namespace Game.Tests.Battles;

/// <summary>The cells: ranges, picking, holding, the enemies' way and the choices of automatic play.</summary>
public sealed class BoardTests(Arena arena) : IClassFixture<Arena>
{
    /// <summary>Cells are written as column and row, in the order of the target list; L is the leader's.</summary>
    [Theory]
    [InlineData(STRAIGHT_ONE, 2, 1, false, "21 31")]
    [InlineData(STRAIGHT_ONE, 2, 1, true, "21 11")]
    [InlineData(STRAIGHT_ONE, 4, 0, false, "40")]
    [InlineData(STRAIGHT_ONE, 0, 2, true, "02 L")]
    [InlineData(STRAIGHT_INF, 1, 0, true, "10 00 L")]
    [InlineData(CROSS, 0, 0, false, "00 10 01 L")]
    [InlineData(CROSS, 4, 2, true, "42 32 41")]
    [InlineData(AROUND, 0, 1, false, "00 01 02 10 11 12 L")]
    [InlineData(FAN_ONE, 2, 0, true, "20 10 11")]
    [InlineData(TWO_WAY_TWO, 3, 1, false, "31 42 40")]
    [InlineData(FORWARD_COLUMN, 0, 1, true, "L")]
    [InlineData(FORWARD_COLUMN, 4, 1, false, "")]
    [InlineData(BACK_CROSS, 1, 2, false, "12 02 01 L")]
    [InlineData(BACK_ONE, 3, 0, true, "40")]
    [InlineData(ONE, -1, 1, false, "L")]
    [InlineData(FAN_ONE, -1, 1, false, "01 02 00 L")]
    [InlineData(SHOOT_ONE, -1, -1, false, "L")]
    public void ARangeReachesItsCellsInOrder(Id.RANGE_TYPE range, int x, int y, bool mirrored, string expected)
    {
        // With a friend and an enemy in each cell, a cell that is reached yields one target for
        // either side, and one expected text serves both. At 4, 0 a straight range loses its
        // second cell to the edge and gives "40" alone.
        var duel = new Duel(arena);
        foreach (var cell in arena.Field.BaseGrids)
        {
            duel.Friend(cell.IntPos.x, cell.IntPos.y);
            duel.Enemy(cell.IntPos.x, cell.IntPos.y);
        }

        // The leader stands in her cell as the ally; this enemy makes L a hit for the other side
        // too.
        duel.Enemy(-1, 1);
        List<Unit> targets = [];
        foreach (var side in new[] { UnitForce.Ally, UnitForce.Enemy })
        {
            // One list serves both sides, so UpdateTarget has to drop the earlier targets;
            // leftovers would show in the names and in the force.
            arena.Field.UpdateTarget(targets, range, side, (x, y), mirrored);
            Assert.Equal(expected, Names(targets.Select(unit => unit.CurrentGrid)));
            Assert.All(targets, unit => Assert.Equal(side, unit.Force));
        }

        // GetGridsByRange takes no mirroring, so its cells match the expected text only in the
        // cases without it.
        List<GridObj> lit = [];
        arena.Field.GetGridsByRange(lit, (x, y), range);
        if (!mirrored) Assert.Equal(expected, Names(lit));
    }

    [Fact]
    public void EverybodyMeansEnemiesFirstOnTheWholeBoardAndAlliesFirstInAPattern()
    {
        var duel = new Duel(arena);
        var friend = duel.Friend();
        var enemy = duel.Enemy();
        List<Unit> targets = [];
        arena.Field.UpdateTarget(targets, ALL, UnitForce.Everyone, (2, 1), false);
        Assert.Equal([enemy, arena.Core.LeaderUnit, friend], targets);
        // The pattern covers 2, 1 alone, where both units stand, so the leader is missing and the
        // three targets from before must be gone.
        arena.Field.UpdateTarget(targets, ONE, UnitForce.Everyone, (2, 1), false);
        Assert.Equal([friend, enemy], targets);
    }

    /// <summary>
    /// Offsets count in the cell's own space, where half a unit reaches its edge: .48 stays in 42,
    /// while .52 right and up from 21 lands in 30, as rows count downwards. The last two cases
    /// touch the same point, and only the flag decides whether the leader's cell is found.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, false, "00")]
    [InlineData(4, 2, .48f, -.48f, false, "42")]
    [InlineData(2, 1, .52f, .52f, false, "30")]
    [InlineData(4, 2, .52f, 0, true, "")]
    [InlineData(2, 0, 0, .52f, true, "")]
    [InlineData(0, 1, -1.9f, -.9f, true, "L")]
    [InlineData(0, 1, -1.9f, -.9f, false, "")]
    public void TheFingerPicksTheCellUnderIt(int x, int y, float right, float up, bool leader, string expected)
    {
        var cell = arena.Practice().Cell(x, y);
        // The offset goes through the cell's world matrix and the camera, so the touch follows the
        // cell wherever the view puts it.
        var place = arena.Core.MainCam.WorldToScreen(
            System.Numerics.Vector3.Transform(new(right, up, 0), cell.Object.World));
        arena.Game.Platform.Touch(0, Engine.TouchPhase.Began, place.X, place.Y);
        arena.Game.Step();
        // Where the mouse runs to afterwards doesn't count.
        arena.Game.Platform.Point(0, 0);
        Assert.Equal(expected, Names([arena.Field.GetPushGrid(leader, false)!]));
        // The platform is shared with the next case, so the finger is lifted and a step run to
        // take note of it.
        arena.Game.Platform.Touch(0, Engine.TouchPhase.Cancelled, place.X, place.Y);
        arena.Game.Step();
    }

    [Fact]
    public void AFriendHoldsEnemiesInTheOrderOfArrivalUntilSheIsReplacedOrFalls()
    {
        var duel = new Duel(arena);
        // The enemies are there before the friend, so holding begins with her placing: she has
        // room for two, and the third stays free.
        UnitEnemy[] enemies = [duel.Enemy(), duel.Enemy(), duel.Enemy()];
        var first = duel.Friend();
        Assert.Equal([true, true, false], enemies.Select(enemy => enemy.Block));
        Assert.Equal(
            [(2.3f, -1.175f), (2.3f, -1.025f)],
            enemies[..2].Select(enemy => (MathF.Round(enemy.Pos.X, 3), MathF.Round(enemy.Pos.Y, 3))));

        // She strikes the first that she holds; the third walks on.
        duel.Wait(1.5f);
        // Each unit has struck once for 100: the friend her first enemy, and the two held enemies
        // her, which makes 200. At half a cell per second the third has gone 0.75 of a cell, over
        // the border into column 1.
        Assert.Equal([100, 0, 0], enemies.Select(Duel.Lost));
        Assert.Equal((200, (1, 1)), (Duel.Lost(first), enemies[2].GridPos));

        // The capacity is lowered before the second friend comes, so she takes over only the first
        // enemy.
        duel.FriendRow.battle_capacity = 1;
        var second = duel.Friend();
        Assert.Equal([true, false], enemies[..2].Select(enemy => enemy.Block));
        Assert.Equal((false, true), (arena.Core.AllyList.Contains(first), arena.Core.AllyListAll.Contains(first)));

        second.HpReduce(Duel.Hp);
        duel.Wait(1.2f);
        // Her fall frees the enemy and the cell; the one ally left is the leader.
        Assert.Equal((false, null, 1), (enemies[0].Block, arena.Cell(2, 1).Ally, arena.Core.AllyList.Count));
    }

    [Fact]
    public void EnemiesComeFromEveryRowToTheLeaderWhoHoldsFour()
    {
        var duel = new Duel(arena);
        duel.EnemyRow.weight_up = 15;
        duel.EnemyRow.weight_down = 15;
        duel.EnemyRow.move = .5f;
        // Enemies without attack let the leader last for the 20 s, yet the end of the test still
        // expects her to lose something.
        duel.EnemyRow.atk_0 = 0;
        duel.Still(arena.Core.LeaderUnit);
        // Rows 0, 1 and 2 are handed out twice. The enemies start outside the board, without a
        // cell, and enter it in column 4.
        var enemies = Enumerable.Range(0, 6)
            .Select(i => arena.Core.EnemyFactory.Spawn(Duel.EnemyId, 0, false, i % 3))
            .ToList();
        Assert.All(enemies, enemy => Assert.Null(enemy.CurrentGrid));
        arena.Game.Until(() => enemies.TrueForAll(enemy => enemy.CurrentGrid != null), 10);
        Assert.Equal("40 41 42 40 41 42", Names(enemies.Select(enemy => enemy.CurrentGrid)));

        duel.Wait(20);
        Assert.Equal(4, arena.Field.LeaderGrid.BlockCount);
        Assert.Equal(4, enemies.Count(enemy => enemy.Block));
        // With four held the leader's cell is full, so it is no longer offered as a place to move
        // to.
        Assert.Null(arena.Field.GetMoveGrid(-1, 1));
        Assert.True(Duel.Lost(arena.Core.LeaderUnit) > 0);
    }

    [Fact]
    public void AnEnemyWhoFindsTheLeaderBusyComesBackToWhereItCanBeHit()
    {
        var duel = new Duel(arena);
        duel.Still(arena.Core.LeaderUnit).ChangeHpMax(9000);
        var late = duel.Enemy(0, 1);
        // Two steps let this enemy choose its way while the leader is still free; only then do
        // four others fill her cell.
        arena.Game.Step(2);
        for (var i = 0; i < 4; i++) duel.Still(duel.Enemy(-1, 1));
        // A straight range reaches L from column 0, so the late enemy can strike without being
        // held.
        duel.EnemyRow.range_type = STRAIGHT_ONE;
        arena.Game.Until(() => Duel.Lost(arena.Core.LeaderUnit) > 0, 200);
        Assert.Contains(late, arena.Cell(0, 1).InsideEnemy);
    }

    [Fact]
    public void OnlySoManyRangedEnemiesAttackFromOneCell()
    {
        var duel = new Duel(arena);
        duel.EnemyRow.range_type = STRAIGHT_ONE;
        var friend = duel.Still(duel.Friend(1, 1));
        var enemies = Enumerable.Range(0, 4).Select(_ => duel.Enemy(2, 1)).ToList();
        duel.Wait(.8f);
        // Three attackers at 100 each make the 300. The fourth finds no place among them and walks
        // on: 0.8 s at half a cell per second brings it to about 1.6.
        Assert.Equal(enemies[..3], arena.Cell(2, 1).AttackEnemy);
        Assert.Equal(300, Duel.Lost(friend));
        Assert.True(enemies[3].Pos.X < 1.8f);
    }

    [Fact]
    public void TerrainStrengthensItsElementAndDrawsAutomaticPlay()
    {
        var duel = new Duel(arena);
        const int Sunny = 1, Puddle = 2;
        arena.Cell(3, 2).SetTerrain(Sunny);
        arena.Cell(0, 0).SetTerrain(Puddle);
        List<UnitAlly> placed = [];
        // Each turn fills the cell that was offered, so the loop ends with null after the fifteen
        // cells of the board.
        while (arena.Field.GetAutoGridChara(Id.ELEMENT.RED) is { } cell)
            placed.Add(duel.Friend(cell.IntPos.x, cell.IntPos.y));
        Assert.Equal(
            "01 32 00 02 11 10 12 21 20 22 31 30 41 40 42", Names(placed.Select(friend => friend.CurrentGrid)));
        // The first three stand on 01, 32 and 00: plain ground leaves 100, Sunny gives a red
        // friend 20 more, and Puddle takes 10.
        Assert.Equal([100, 120, 90], placed[..3].Select(friend => friend.Atk));

        arena.Card(8001, 4, 1);
        // GetAutoGrid still names cells after the loop above has run dry, so it doesn't ask for a
        // free one.
        Assert.Equal(
            "40 01", Names([arena.Field.GetAutoGrid(UnitForce.Enemy)!, arena.Field.GetAutoGrid(UnitForce.Ally)!]));
    }

    [Fact]
    public void TargetingAndBuffQueriesAllocateNothing()
    {
        var duel = new Duel(arena);
        var friend = duel.Friend();
        var enemy = duel.Enemy(3, 1);
        foreach (var buff in MasterData.Buff.Values.Where(row => row.text == BuffList.NONE_REACTION))
            friend.Buffs.Add(buff.id, 99, 1);
        List<Unit> targets = [];
        // Only this thread's allocations count, and the list is made outside, so its creation
        // stays out of the sum.
        long Allocated()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            friend.Buffs.OnDamage(enemy);
            friend.Buffs.OnTakenDamage(enemy);
            friend.Buffs.OnInterval();
            friend.Buffs.DispBuffId();
            BuffList.OnArms(arena.Core);
            arena.Field.UpdateTarget(targets, AROUND, UnitForce.Everyone, (2, 1), false);
            arena.Field.UpdateTarget(targets, ALL, UnitForce.Everyone, (2, 1), false);
            arena.Field.TargetExist(friend, UnitForce.Enemy, NONE, false);
            enemy.GetDestinationRoom();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        // The first run pays for compiling, static set-up and the growth of lists; only the second
        // shows the steady state.
        Allocated();
        Assert.Equal(0, Allocated());
    }

    /// <summary>
    /// OfType drops nulls, so a unit without a cell vanishes from the text instead of failing. A
    /// column below zero is written as L whatever its row.
    /// </summary>
    static string Names(IEnumerable<GridObj> cells) =>
        string.Join(' ',
            cells.OfType<GridObj>().Select(cell => cell.IntPos.x < 0 ? "L" : $"{cell.IntPos.x}{cell.IntPos.y}"));
}
