using Layers = AeId.GeneralSkillDetail;

/// <summary>The popup of a generic skill at one of its levels.</summary>
public sealed class GenericSkillDetail : DetailPopup<GenericSkillDetail>
{
    public int GenericSkillId { get; set; } = -1;

    public int Lv { get; set; } = -1;

    protected override (Id.Ae, int) Frame => (Id.Ae.GeneralSkillDetail, Layers.CloseButton);

    public static void OpenDetail(int id, int lv, Action? on_end, Qv.Layer layer = Qv.Layer.TOP)
    {
        Instance.GenericSkillId = id;
        Instance.Lv = lv;
        StaticOpen(on_end, layer);
    }

    /// <summary>What the skill does at that level; "" when the table lacks the level.</summary>
    public static string MakeText(int id, int lv)
    {
        if (MasterData.GenericSkillParam[id, lv] is not { } level) return "";
        var skill = MasterData.GenericSkill[id];
        var isBuff = skill.opt1 == Id.SKILL_TYPE.BUFF && MasterData.Buff.ContainsKey(skill.param1);
        var first = isBuff ? MasterData.Buff[skill.param1].opt1 : 0;
        var second = isBuff ? MasterData.Buff[skill.param1].opt2 : 0;
        return string.Format(
            skill.text, 0, 0,
            Times(level.mag1, first), Times(level.mag1, second),
            Times(level.mag2, first), Times(level.mag2, second),
            level.opt1, level.opt2);

        static int Times(float factor, int value) => (int)MathF.Floor(factor * value);
    }

    public string MakeText() => MakeText(GenericSkillId, Lv);

    public override void Clear()
    {
        base.Clear();
        GenericSkillId = -1;
    }

    protected override void Fill()
    {
        ae_[Layers.GeneralSkillNameText].String = MasterData.GenericSkill[GenericSkillId].name;
        ae_[Layers.CharaSkillLv].String = Lv.ToString();
        ae_[Layers.CharaSkillText].String = MakeText();
    }
}
