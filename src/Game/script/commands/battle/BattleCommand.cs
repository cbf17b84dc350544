namespace Script;

/// <summary>A command for the battle scene. Anywhere else it is done at once.</summary>
public abstract class BattleCommand : CommandBase
{
    /// <summary>Null outside a battle.</summary>
    protected static Battle? Scene =>
        Qv.SceneManager.BaseScene is Battle { BattleCore: not null } battle ? battle : null;

    protected static bool Reached(Battle.TutorialState state) => Scene == null || Scene.CurrentState == state;
}
