using QvUtil;
using Layers = AeId.Battle;

/// <summary>The battle's HUD: speed, menu, automatic play, the wave and what is left of it.</summary>
public sealed class UIBattle(Qv.AePlayer ae, Qv.Atlas atlas, BattleCore battle) : ISafeDelete
{
    readonly UIStatus status_ = new(atlas, battle.GridField);
    AeLayerGauge enemy_gauge_;

    public bool Ready { get; private set; }
    public bool Enable { get; set; }

    public bool IsAuto
    {
        get;
        set => ae[Layers.BattleAutoOnText].Visible = field = value;
    }

    public float EnemyRate { set => enemy_gauge_.Rate = value; }

    public void Init(bool auto)
    {
        ae[Layers.PlaySpeedNum].Number = (int)GameCalc.Speed;
        IsAuto = auto;
        status_.Init();
        ae[Layers.EnemyGaugeBar] = enemy_gauge_ = new(ae[Layers.EnemyGaugeBar]);
        Ready = true;
    }

    /// <summary>A <paramref name="max"/> of 0 or less leaves the number of waves as it is shown.</summary>
    public void SetWave(int now, int max)
    {
        ae[Layers.BattleWaveNum].Number = now;
        if (max > 0) ae[Layers.BattleWaveNumMax].Number = max;
    }

    public void Main()
    {
        if (!Enable) return;
        EnemyRate = battle.EnemyFactory.EnemyRate;
        // A menu opened behind the fade between two landscapes would stop that fade and never be seen.
        if (battle.UIDeck.IsAsking || LoaderScreen.IsDisp) return;

        status_.Main();
        if (Tapped(Layers.BattleTimePlay)) SwitchSpeed();
        else if (Tapped(Layers.BattleMenu)) battle.OpenMenu();
        else if (Tapped(Layers.BattleAuto)) IsAuto = !IsAuto;
    }

    public void CloseStatus() => status_.Close();

    public void Disp()
    {
        ae.Disp();
        status_.Disp();
    }

    public void Delete() => status_.SafeDelete();

    bool Tapped(int layer) => UIBase.Tapped(ae[layer].Tap);

    void SwitchSpeed()
    {
        GameCalc.Speed = GameCalc.Speed == GameCalc.GameSpeed.Normal
            ? GameCalc.GameSpeed.Fast
            : GameCalc.GameSpeed.Normal;
        // In a skill's close-up too, the fight goes on at once.
        battle.Pause(false, false);
        ae[Layers.PlaySpeedNum].Number = (int)GameCalc.Speed;
    }
}
