/// <summary>A number over a unit.</summary>
public sealed class IndicateDamage
{
    public enum Type
    {
        Normal,
        Advantage,
        Disadvantage,
        Recover,
    }
}
