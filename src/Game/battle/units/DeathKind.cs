/// <summary>What made a unit fall.</summary>
public enum DeathKind
{
    None,
    Normal,
    Skill,
    Arms,
    Other,
}
