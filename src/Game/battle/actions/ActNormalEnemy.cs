/// <summary>
/// An enemy's normal attack: on the ally that holds it, or with a longer range from a cell without an ally.
/// </summary>
public sealed class ActNormalEnemy(UnitEnemy enemy) : ActNormal(enemy)
{
    public override bool Enable
    {
        get
        {
            if (enemy.CurrentGrid is not { } cell) return false;
            if (enemy.Block && cell.Ally != null) return true;
            return IsRanged && cell.AttackEnable(enemy) && base.Enable;
        }
    }

    bool IsRanged => enemy.Range != Id.RANGE_TYPE.ONE;

    public override void Start()
    {
        base.Start();
        if (IsRanged) enemy.CurrentGrid!.SetAttackEnemy(enemy);
    }
}
