using Layers = AeId.OrganizationRecommend;

/// <summary>Asks how a team is to be filled automatically. The options stay from one opening to the next.</summary>
public sealed class DialogRecommend : DialogBase<DialogRecommend>
{
    /// <summary>
    /// Numbers of the bits of <see cref="FlagValue"/>: what ranks the characters, and which elements come first.
    /// </summary>
    public enum RecommendFlag
    {
        Combat,
        Idv,
        Red,
        Blue,
        Green,
        White,
        Black,
    }

    static readonly (int Button, int Text)[] colours_ =
    [
        (Layers.PriorityColor01, Layers.PriorityColorText01),
        (Layers.PriorityColor02, Layers.PriorityColorText02),
        (Layers.PriorityColor03, Layers.PriorityColorText03),
        (Layers.PriorityColor04, Layers.PriorityColorText04),
        (Layers.PriorityColor05, Layers.PriorityColorText05),
    ];

    /// <summary>It was closed without a decision.</summary>
    public bool IsCancel { get; private set; }

    public int FlagValue { get; private set; } = Bit(RecommendFlag.Combat);

    /// <summary>The leader may be replaced. The check box says the opposite: that the leader stays.</summary>
    public bool LeaderChange { get; private set; } = true;

    public static bool IsSet(int flags, RecommendFlag flag) => (flags & Bit(flag)) != 0;

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.OrganizationRecommend, Id.Atlas.Organization);
    }

    public override void Init()
    {
        Label(Layers.RecommendText, Id.SYSTEM_TEXT.TEAM_RECOMMEND_TITLE);
        Label(Layers.PriorityTypeText, Id.SYSTEM_TEXT.TEAM_RECOMMEND_PRIORITY_LABEL);
        Label(Layers.CheckButtonText01, Id.SYSTEM_TEXT.TEAM_RECOMMEND_COMBAT_LABEL);
        Label(Layers.CheckButtonText02, Id.SYSTEM_TEXT.TEAM_RECOMMEND_IDV_LABEL);
        Label(Layers.SpecifiedColorText, Id.SYSTEM_TEXT.TEAM_RECOMMEND_COLOR_LABEL);
        Label(Layers.DeckCreateButtonText, Id.SYSTEM_TEXT.TEAM_RECOMMEND_DECIDE_BTN);
        Label(Layers.CheckBoxText, Id.SYSTEM_TEXT.TEAM_RECOMMEND_LEADER_CHANGE);
        for (var i = 0; i < colours_.Length; i++) ae_[colours_[i].Text].String = MasterData.Element[i + 1];
    }

    public override void DispIn()
    {
        base.DispIn();
        IsCancel = true;
        LeaderChange = SaveLoad.Data.RecommendLeaderChange;
        ShowMarks();
    }

    public override void UpdateUI()
    {
        if (Cancelled(Layers.CloseButton)) Close();
        else if (Tapped(Layers.DeckCreateButton))
        {
            IsCancel = false;
            Close();
        }
        else if (TakeOptionTap()) ShowMarks();
    }

    public override void DispOut()
    {
        base.DispOut();
        SaveLoad.Data.RecommendLeaderChange = LeaderChange;
        SaveLoad.Save();
    }

    static int Bit(RecommendFlag flag) => 1 << (int)flag;

    bool TakeOptionTap()
    {
        if (Tapped(Layers.CheckBoxTapArea)) LeaderChange = !LeaderChange;
        else if (Tapped(Layers.PowerTapArea)) RankBy(RecommendFlag.Combat);
        else if (Tapped(Layers.IndividualTapArea)) RankBy(RecommendFlag.Idv);
        else if (Array.FindIndex(colours_, colour => Tapped(colour.Button)) is >= 0 and var i)
            FlagValue ^= Bit(RecommendFlag.Red + i);
        else return false;
        return true;
    }

    void RankBy(RecommendFlag key)
    {
        FlagValue &= ~(Bit(RecommendFlag.Combat) | Bit(RecommendFlag.Idv));
        FlagValue |= Bit(key);
    }

    void ShowMarks()
    {
        ae_[Layers.CheckBox].Texture = atlas_.Switch("CheckBox", !LeaderChange);
        ae_[Layers.CheckButton01].Texture = atlas_.Switch("Check", IsSet(FlagValue, RecommendFlag.Combat));
        ae_[Layers.CheckButton02].Texture = atlas_.Switch("Check", IsSet(FlagValue, RecommendFlag.Idv));
        for (var i = 0; i < colours_.Length; i++)
            ae_[colours_[i].Button].Texture = atlas_.Switch("PriorityColor", IsSet(FlagValue, RecommendFlag.Red + i));
    }
}
