/// <summary>A level curve: one row a level.</summary>
public abstract class MasterLevelCurve<T> : MasterBase<T> where T : class, ILevelRow
{
    /// <summary>The level that this total experience has reached.</summary>
    protected int LevelAt(int exp, int cap)
    {
        foreach (var row in ById) if (row.Exp > exp) return row.MasterId - 1;
        return cap;
    }

    /// <summary>The total experience of the next level, or of the last one.</summary>
    protected int NextExp(int lv, int cap) => this[lv < cap ? lv + 1 : cap].Exp;

    /// <summary>How far the gauge to the next level is filled, 0 to 1.</summary>
    protected float Filling(int lv, int exp, int cap)
    {
        if (lv >= cap) return 1f;
        var from = this[lv].Exp;
        return Math.Clamp((exp - from) / (float)(this[lv + 1].Exp - from), 0f, 1f);
    }
}
