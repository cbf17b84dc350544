/// <summary>The parameters of arms; each has a level of its own.</summary>
public enum ArmsLvType
{
    None = -1,
    Power,
    CoolTime,
    UseCount,
    Extra,
    Max,
}
