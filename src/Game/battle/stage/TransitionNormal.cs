/// <summary>Goes on to the next wave before the same background.</summary>
public sealed class TransitionNormal(BattleCore battle) : ITransition
{
    public bool Active => false;

    public void Update() { }

    public void Start()
    {
        battle.GridField.SetWave(battle.WaveNum + 1);
        battle.EnemyLineObj.FadeIn(.5f);
    }
}
