using QvUtil;

/// <summary>
/// The numbers, skill frames and words that float over the units. One that has ended is kept for the next of its kind.
/// </summary>
public sealed class Indicater : ISafeDelete
{
    /// <summary>How many numbers are loaded with the battle, so that the first hits show at once.</summary>
    const int ReadyNumbers = 12;

    readonly List<IndicateBase> entry_ = [];
    readonly List<IndicateBase> pool_ = [new IndicateSkill(), new IndicateText()];

    public Indicater()
    {
        for (var i = 0; i < ReadyNumbers; i++) pool_.Add(new IndicateDamage());
    }

    /// <summary>
    /// While this is off nothing new appears, and whatever was showing is hidden until it is on again.
    /// </summary>
    public bool Enable { get; set; }

    public void Damage(Unit unit, int damage, IndicateDamage.Type type, bool critical)
    {
        if (Enable && !unit.IsDead) Get<IndicateDamage>().Start(unit, damage, type, critical);
    }

    public void Skill(Unit unit)
    {
        if (Enable) Get<IndicateSkill>().Start(unit);
    }

    /// <summary>
    /// Shows a word over a unit, unless the same word is still there: some buffs are used in every frame.
    /// </summary>
    public void Text(Unit unit, string text)
    {
        if (!Enable) return;
        foreach (var indicator in entry_)
            if (indicator is IndicateText word && word.Says(unit, text)) return;
        Get<IndicateText>().Start(unit, text);
    }

    public void Disp()
    {
        if (!Enable) return;
        foreach (var indicator in entry_)
        {
            indicator.Update();
            if (indicator.IsEnd) pool_.Add(indicator);
        }
        entry_.RemoveAll(static indicator => indicator.IsEnd);
    }

    public void Delete()
    {
        foreach (var indicator in entry_.Concat(pool_)) indicator.Destroy();
        entry_.Clear();
        pool_.Clear();
    }

    /// <summary>
    /// Returns an unused indicator of the kind, or makes one. It stands in front of all that are showing.
    /// </summary>
    T Get<T>() where T : IndicateBase, new()
    {
        var free = pool_.FindIndex(static indicator => indicator is T);
        var taken = free < 0 ? new T() : (T)pool_[free];
        if (free >= 0) pool_.RemoveAt(free);
        entry_.Add(taken);
        return taken;
    }
}
