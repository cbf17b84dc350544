using Layers = AeId.CharaSkillDetail;

/// <summary>The popup of a character's unique skill, at the level and with the power that the character has.</summary>
public sealed class UniqueSkillDetail : DetailPopup<UniqueSkillDetail>
{
    CharaData? chara_;

    /// <summary>-1 for none, and for a character that is not held.</summary>
    public long CharaUID => chara_?.UID ?? -1;

    protected override (Id.Ae, int) Frame => (Id.Ae.CharaSkillDetail, Layers.CloseButton);

    public static void OpenDetail(long uid, Action? on_end, Qv.Layer layer = Qv.Layer.TOP) =>
        OpenDetail(UserData.Chara[uid], on_end, layer);

    /// <summary>The character need not be held.</summary>
    public static void OpenDetail(CharaData chara, Action? on_end, Qv.Layer layer = Qv.Layer.TOP)
    {
        Instance.chara_ = chara;
        StaticOpen(on_end, layer);
    }

    public override void Clear()
    {
        base.Clear();
        chara_ = null;
    }

    protected override void Fill()
    {
        var level = MasterData.UniqueSkillParam[chara_!.UniqueSkillId, chara_.UniqueSkillLv];
        ae_[Layers.CharaSkillNameText].String = chara_.UniqueSkill.name;
        ae_[Layers.CharaSkillLv].String = chara_.UniqueSkillLv.ToString();
        ae_[Layers.IntervalTime].String = level == null ? "" : $"{level.cool_time:0.0}秒";
        ae_[Layers.CharaSkillText].String = GameUtil.GetUniqueSkillText(chara_);
        Label(Layers.TimeCaption, Id.SYSTEM_TEXT.SORT_NAME_COOLTIME);
        Label(Layers.RangeCaption, Id.SYSTEM_TEXT.UNIQUE_SKILL_RANGE);
        ShowPicture(Layers.CharaSkillRangePos, ResourcePath.RangeTexPath((int)chara_.UniqueSkill.range_type));
    }
}
