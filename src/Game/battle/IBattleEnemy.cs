/// <summary>An enemy on the battle board as the formulas see it.</summary>
public interface IBattleEnemy : IBattleUnit
{
    MasterEnemy.Items Mst { get; }

    /// <summary>The most hit points that it can have at present.</summary>
    int Hp { get; }
}
