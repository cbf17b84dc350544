namespace Script;

/// <summary>Stops the battle and its controls (1), or lets both go on.</summary>
public sealed class BattlePause : BattleCommand
{
    public override void Start(Qv.BinaryReader reader)
    {
        var pause = reader.GetInt() == 1;
        Scene?.BattleCore?.Pause(pause, false);
        Scene?.BattleCore?.OperateEnable(!pause, false);
    }
}
