/// <summary>The numbers and texts that float over the units.</summary>
public sealed class Indicater : QvUtil.ISafeDelete
{
    public bool Enable { get; set; }

    public void Damage(Unit unit, int damage, IndicateDamage.Type type, bool critical) { }

    public void Skill(Unit unit) { }

    public void Text(Unit unit, string text) { }

    public void Disp() { }

    public void Delete() { }
}
