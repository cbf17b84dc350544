/// <summary>A side of the battle.</summary>
public enum UnitForce
{
    None,
    Ally,
    Enemy,
    Everyone,
}
