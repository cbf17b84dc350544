/// <summary>The fall of an enemy.</summary>
public sealed class ActDeadEnemy(UnitEnemy enemy) : ActDead(enemy)
{
    protected override void LeaveCell()
    {
        enemy.CurrentGrid?.RemoveEnemy(enemy);
        // Goes by LastIntPos, since CurrentGrid stays null after a step into a full cell.
        enemy.Field.GetMoveGrid(enemy.LastIntPos.x, enemy.LastIntPos.y)?.ExitGrid(enemy);
    }
}
