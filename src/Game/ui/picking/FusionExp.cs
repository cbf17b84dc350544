/// <summary>
/// What a character or a dish would become with more experience. It changes nothing. Without a base all values are 0.
/// </summary>
public abstract class FusionExp
{
    /// <summary>What the feeds give.</summary>
    public int AddExp { get; set; }

    /// <summary>The base's level now.</summary>
    public int PrevLv => Base?.Lv ?? 0;

    /// <summary>The total after the fusion.</summary>
    public int Exp => Base?.Exp + AddExp ?? 0;

    public int FusionLv
    {
        get
        {
            if (Base is not { Cap: var cap }) return 0;
            var lv = 1;
            while (lv < cap && ExpAt(lv + 1) <= Exp) lv++;
            return lv;
        }
    }

    public bool LvUp => PrevLv < FusionLv;

    public bool IsFusionLvCap => FusionLv == Base?.Cap;

    /// <summary>The total at which the level after <see cref="FusionLv"/> begins; at the cap that of the cap.</summary>
    public int NextExp => Base is { Cap: var cap } ? ExpAt(Math.Min(FusionLv + 1, cap)) : 0;

    public int RemainNextExp => Math.Max(0, NextExp - Exp);

    public int NextExpWidth => Base == null ? 0 : NextExp - ExpAt(FusionLv);

    public int MaxExp => Base is { Cap: var cap } ? ExpAt(cap) : 0;

    /// <summary>What the cap wastes.</summary>
    public int OverExp => Math.Max(0, Exp - MaxExp);

    /// <summary>The fill of the gauge, 0 to 1; empty at the cap.</summary>
    public float ExpRate =>
        NextExpWidth <= 0 ? 0 : Math.Clamp((NextExpWidth - RemainNextExp) / (float)NextExpWidth, 0, 1);

    /// <summary>Level, total experience and highest level of the base; null for none.</summary>
    protected abstract (int Lv, int Exp, int Cap)? Base { get; }

    /// <summary>The total at which a level begins.</summary>
    protected abstract int ExpAt(int lv);
}
