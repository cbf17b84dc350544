namespace Qv;

/// <summary>How a player mirrors the places of its layers.</summary>
public enum Flip
{
    NORMAL = 0,
    H = 1,
    V = 2,
    HV = 3,
}
