/// <summary>The leader: stands left of the board from the start, and the battle is lost when it falls.</summary>
public sealed class UnitShirine : UnitAlly
{
    public override Id.RANGE_TYPE Range => Id.RANGE_TYPE.ONE;

    public override int Capacity => MasterData.Constants[Id.CONSTANTS.LEADER_CAPACITY];

    public override void InitParam(CharaData chara)
    {
        base.InitParam(chara);
        SetFullHp((int)MathF.Floor(MasterData.ConstantsFloat[Id.CONSTANTS_FLOAT.HP_LEADER_COEFFICIENT] * chara.Hp));
    }

    /// <summary>Enters without a word, because the leader has a line of its own for the start of the battle.</summary>
    public override void Pop()
    {
        base.Pop();
        VoiceStop();
    }
}
