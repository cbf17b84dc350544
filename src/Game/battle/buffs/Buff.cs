using Engine;

/// <summary>
/// One buff on a unit. Its value is its life: it decreases by use or by time, and the buff ends at 0. For some kinds,
/// like a shield or damage over time, it is the strength too; the others take theirs from the row's options.
/// </summary>
public sealed class Buff(int buff_id, int value, Unit unit, float mag)
{
    /// <summary>Seconds between two decreases by time.</summary>
    const float WearSeconds = 1;

    readonly MasterBuff.Items master_ = MasterData.Buff[buff_id];
    float timer_;

    /// <summary>Whether its text has been shown.</summary>
    bool reaction_flag_;

    public int Value { get; private set; } = value;

    /// <summary>A factor on its percentages.</summary>
    public float EfMag { get; private set; } = mag;

    public bool IsEnd => Value <= 0;
    public int Opt1 => master_.opt1;
    public int Opt2 => master_.opt2;
    public float Opt1Per => EfMag * Opt1 / 100;
    public float Opt2Per => EfMag * Opt2 / 100;
    public int BuffId => master_.id;
    public string Name => master_.name;
    public Id.BUFF_TYPE Type => master_.type;

    /// <summary>A buff below 0 is never shown on the unit. Of the others the newest is.</summary>
    public int Priority => master_.pri;

    /// <summary>Whether the buff counts: it has value left, and the condition of its trigger holds.</summary>
    public bool Enable => !IsEnd && master_.trigger switch
    {
        Id.TRIGGER_TYPE.NONE => true,
        Id.TRIGGER_TYPE.ELEMENT_MINE => (int)unit.Element == master_.trigger_param,
        _ => Measure is { } measure && Compare(master_.operator_type, measure, master_.trigger_param),
    };

    /// <summary>The number that the trigger compares; null when its condition can't hold now.</summary>
    int? Measure => master_.trigger switch
    {
        Id.TRIGGER_TYPE.LEADER_HP => HpPercent(unit.Battle.LeaderUnit),
        Id.TRIGGER_TYPE.HP => HpPercent(unit),
        Id.TRIGGER_TYPE.PUT_CHARA_NUM => unit.Battle.AllyList.Count,
        Id.TRIGGER_TYPE.PUT_ENEMY_NUM => unit.Battle.EnemyList.Count,
        Id.TRIGGER_TYPE.BLOCK_NUM => unit.CurrentGrid?.BlockCount,
        Id.TRIGGER_TYPE.ELAPSED_TIME => (int)unit.Battle.ElapsedTime,
        Id.TRIGGER_TYPE.ALIVE_TIME => (int)unit.AliveTime,

        // The leader's cell is at column -1, which counts as line 0.
        Id.TRIGGER_TYPE.LINE => unit.GridPos?.x + 1,
        _ => null,
    };

    public static bool Compare(Id.OPERATOR_TYPE ope, int target, int param) => ope switch
    {
        Id.OPERATOR_TYPE.EQUAL => target == param,
        Id.OPERATOR_TYPE.GT => target > param,
        Id.OPERATOR_TYPE.LT => target < param,
        Id.OPERATOR_TYPE.GTE => target >= param,
        Id.OPERATOR_TYPE.LTE => target <= param,
        _ => false,
    };

    /// <summary>
    /// Uses the buff once and returns the value that it had before. With <paramref name="enable"/> its text appears
    /// over the unit.
    /// </summary>
    public int Use(bool enable)
    {
        var before = Value;
        Wear(Id.REMOVE_TYPE.REDUCE_VALUE, Id.REMOVE_TYPE.REDUCE_PER);

        // A buff for more capacity is used again and again, but its text appears only once.
        var told = reaction_flag_ && Type == Id.BUFF_TYPE.CAPACITY_UP;
        if (enable && !told && master_.text != BuffList.NONE_REACTION)
        {
            unit.Indicater.Text(unit, master_.text);
            reaction_flag_ = true;
        }

        return before;
    }

    /// <summary>Once a frame, whether it is enabled or not.</summary>
    public void UpdateTime()
    {
        timer_ += Time.Delta;
        if (timer_ <= WearSeconds) return;
        timer_ = 0;
        Wear(Id.REMOVE_TYPE.TIME_REDUCE_VALUE, Id.REMOVE_TYPE.TIME_REDUCE_PER);
    }

    /// <summary>Adds to the buff's value, up to the limit of its row. The larger factor stays.</summary>
    public void Add(int num, float mag)
    {
        Value = Math.Min(Value + num, master_.add_max);
        EfMag = Math.Max(EfMag, mag);
    }

    public void Reduce(int num) => Value -= num;

    /// <summary>Lowers the value once, if the row does so in one of these two ways.</summary>
    void Wear(Id.REMOVE_TYPE by_amount, Id.REMOVE_TYPE to_percent)
    {
        if (master_.remove_cond == by_amount) Value -= master_.reduce;
        else if (master_.remove_cond == to_percent) Value = (int)MathF.Floor((float)Value * master_.reduce / 100);
    }

    static int HpPercent(Unit of) => (int)(of.NowHp * 100L / Math.Max(of.Hp, 1));
}
