/// <summary>
/// One of the eight rows of the skill power-up: a skill, its level before and after, and a check box.
/// </summary>
public sealed class SkillSelect(Qv.AePlayer ae, Qv.Atlas atlas, int number)
{
    /// <summary>The name of a skill that the base has, and of one that only the feed has.</summary>
    static readonly Qv.ColorEx Ink = new(74, 43, 58, 255), Green = new(47, 143, 74, 255);

    readonly Qv.AeLayer frame_ = ae[$"GenericSkillFrame0{number}"];
    readonly Qv.AeLayer check_box_ = ae[$"CheckBox0{number}"];
    readonly Qv.AeLayer cover_ = ae[$"GenericSkillUnSelectable0{number}"];

    /// <summary>Null for an empty row.</summary>
    public SkillChoice.Row? Skill { get; private set; }

    /// <summary>The base is to keep the skill.</summary>
    public bool IsCheck
    {
        get;
        set
        {
            field = value && Skill != null;
            check_box_.Texture = atlas.Switch("CheckBox", field);
        }
    }

    public bool Tap => frame_.Tap;

    public bool LongTap => frame_.LongTap;

    /// <summary>
    /// Prints a level on the layer of that name, or on its red twin when it is the highest; null prints none.
    /// </summary>
    public static void ShowLevel(Qv.AePlayer ae, string layer, int? level, int? highest)
    {
        var isHighest = level == highest;
        ae[layer].String = isHighest ? "" : $"{level}";
        ae[layer + "Red"].String = isHighest ? $"{level}" : "";
    }

    public void SetSkill(SkillChoice.Row? skill)
    {
        Skill = skill;
        var shared = skill?.AddedLv > 0;
        frame_.Visible = check_box_.Visible = ae[$"GenericLvTextBefore0{number}"].Visible = skill != null;
        ae[$"GenericSkillLvArrow0{number}"].Visible = ae[$"GenericLvTextAfter0{number}"].Visible = shared;
        ae[$"GenericSkillName0{number}"].String = skill?.Mst.name ?? "";
        ae[$"GenericSkillName0{number}"].Color = skill is { IsNew: true } ? Green : Ink;
        ShowLevel(ae, $"GenericSkillLvBefore0{number}", skill?.Lv, skill?.Mst.max_lv);
        ShowLevel(ae, $"GenericSkillLvAfter0{number}", shared ? skill?.AfterLv : null, skill?.Mst.max_lv);
    }

    /// <summary>Covers the row while enough others are ticked. The cover refuses no tap.</summary>
    public void Unselectable(bool full) => cover_.Visible = full && Skill != null && !IsCheck;
}
