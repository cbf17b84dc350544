/// <summary>The passive skills of one unit.</summary>
public sealed class GenericSkillList(Unit unit) : QvUtil.ISafeDelete
{
    readonly List<GenericSkill> list_ = [];

    public void Add(int generic_id, int lv)
    {
        if (MasterData.GenericSkillParam.CheckExist(generic_id, lv)) list_.Add(new(generic_id, lv, unit));
        else Engine.Log.Error($"generic skill {generic_id} has no level {lv}, and is left out");
    }

    /// <summary>
    /// Raises an event. Each skill that waits for it rolls its chance; afterwards the card on the unit's cell gets the
    /// event.
    /// </summary>
    public void Check(Id.CONDITION_TYPE cond)
    {
        foreach (var skill in list_)
            if (skill.Condition == cond && !skill.IsFiring && skill.Enable) skill.Apply();
        unit.CurrentGrid?.CardExec(unit, cond);
    }

    public void Delete() => list_.Clear();
}
