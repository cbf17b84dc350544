/// <summary>
/// What both transitions share: the board disappears, the allies dash, and the board comes back with the terrain of the
/// next wave.
/// </summary>
public abstract class TransitionBase(BattleCore battle) : ITransition
{
    const float FadeOutSeconds = .2f, FadeInSeconds = .5f;

    protected readonly BattleCore battle_ = battle;
    protected readonly Dash dash_ = new(battle);

    public bool Active { get; private set; }

    public virtual void Update() { }

    public virtual void Start()
    {
        Active = true;
        battle_.GridField.Parent.FadeOut(FadeOutSeconds);
        battle_.EnemyLineObj.FadeOut(FadeOutSeconds);
        dash_.Start(battle_.AllyList);
    }

    protected void Arrive()
    {
        battle_.GridField.SetWave(battle_.WaveNum + 1);
        battle_.GridField.Parent.FadeIn(FadeInSeconds);
        battle_.EnemyLineObj.FadeIn(FadeInSeconds);
        Active = false;
    }
}
