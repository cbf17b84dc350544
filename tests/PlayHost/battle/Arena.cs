using Engine;

namespace PlayHost;

/// <summary>
/// Fights on the real <see cref="BattleCore"/>, seeded, in a scene of their own: no requests and no result screens,
/// and any team can fight any quest. One arena serves many fights.
/// </summary>
public sealed partial class Arena : IDisposable
{
    /// <summary>Game time after which a fight counts as endless.</summary>
    public const int LongestSeconds = 600;

    const string SceneName = "Arena";

    public GameHost Game { get; } = GameHost.AtHome();

    public BattleCore Core { get; private set; } = null!;

    /// <summary>Loads a fight and runs it up to the first frame of its first wave.</summary>
    /// <param name="load_more">Loads what the quest itself doesn't need.</param>
    public Arena Begin(int quest, DeckData team, int seed = 1, bool auto = false, Action? load_more = null)
    {
        SaveLoad.Data.BattleAuto = auto;
        SaveLoad.Data.Option.SkillDisp = false;
        Scenes.Register(SceneName, () => new SceneObject(SceneName).Add<Stage>());
        GameManager.LoadScene(SceneName);
        Game.Step(2);

        // Twice: the pile is shuffled at the load, and the fight must not depend on how many steps loading takes.
        Rng.Seed(seed);
        Core = Qv.EngineEx.Create<BattleCore>();
        Core.Load(quest, team);
        Scenes.FindFirst<Stage>()!.Core = Core;
        Game.Until(() => Core.Ready);
        load_more?.Invoke();
        Game.UntilIdle();
        Rng.Seed(seed);
        Core.BattleStart();
        Game.Until(() => Core.IsMain);
        return this;
    }

    /// <summary>Plays a quest automatically to its end, or for <see cref="LongestSeconds"/>.</summary>
    public Outcome Play(int quest, DeckData team, int seed)
    {
        Begin(quest, team, seed, auto: true);
        Game.Until(() => Core.IsEnd || Core.ElapsedTime > LongestSeconds, steps: int.MaxValue);
        return new(Core.IsEnd, Core.IsWin, Core.ElapsedTime, Core.LeaderUnit.NowHp / (float)Core.LeaderUnit.Hp);
    }

    public void Dispose() => Game.Dispose();

    /// <param name="Seconds">Spent in waves.</param>
    /// <param name="LeaderHp">The share that is left.</param>
    public readonly record struct Outcome(bool Ended, bool Won, float Seconds, float LeaderHp);

    sealed class Stage : GameBaseScene
    {
        public BattleCore Core { get; set; } = null!;

        public override void UpdateScene() => Core?.UpdateMain();

        public override void DispScene()
        {
            if (Core is { Ready: true }) Core.Disp();
        }
    }
}
