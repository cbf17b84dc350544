/// <summary>One effect of a skill, a card or arms.</summary>
/// <param name="Buff">The row of <see cref="MasterBuff"/> that it adds or cancels.</param>
public readonly record struct SkillSlot(Id.SKILL_TYPE Kind, int Buff, int Power, float Mag, Id.SKILL_TARGET_TYPE Target)
{
    public static readonly SkillSlot None = new(Id.SKILL_TYPE.NONE, 0, 0, 0, Id.SKILL_TARGET_TYPE.UNDEFINE);
}
