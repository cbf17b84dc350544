/// <summary>An enemy on the battle board as the formulas see it.</summary>
public interface IBattleEnemy : IBattleUnit
{
    MasterEnemy.Items Mst { get; }

    /// <summary>The most that it can have now.</summary>
    int Hp { get; }
}
