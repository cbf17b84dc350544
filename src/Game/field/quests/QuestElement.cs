using QvUtil;
using Layers = AeId.FieldStageCell;
using Text = Id.SYSTEM_TEXT;

/// <summary>A quest in the list. Without plays or without its key it is dark, and says why.</summary>
public sealed class QuestElement(MasterQuest.Items quest) : IElementBase
{
    static readonly int[] SPE_GOODS_LAYER = [Layers.SpeGoodsPos01, Layers.SpeGoodsPos02, Layers.SpeGoodsPos03];

    readonly int[] quest_reward_ = SpecialRewards.Of(quest.id);

    public int QuestId => quest.id;

    public int QuestLimitId => quest.quest_limit;

    public Id.REGION_CATEGORY Category { get; } = MasterData.Region[quest.place].category;

    /// <summary>It can't be started: no play is left, or no key.</summary>
    public bool QuestDisable { get; private set; }

    public override bool Tap => !QuestDisable && RowTap;

    /// <summary>The row of a ticket quest is tapped without its key.</summary>
    public bool LockTap => IsTicket && QuestDisable && RowTap;

    /// <summary>The button shows only while a play is missing.</summary>
    public bool PlusTap => Ready && Ae[Layers.PlusButton].Tap;

    bool RowTap => Ready && Ae[Layers.FrameBase].Tap && !PlusTap;

    bool IsTicket => Category == Id.REGION_CATEGORY.TICKET;

    public static bool IsCleared(MasterQuest.Items quest) =>
        UserData.Quest.GetQuestState(quest.id) == Network.ApiGetOpenedQuest.QuestState.COMPLETED;

    /// <summary>The reward whose icon is held down, or -1.</summary>
    public int CheckLongTap() => Ready ? SpecialRewards.LongTapped(quest_reward_, AeElement!.ChildAe!) : -1;

    public override void Apply(AeScrollElement cell)
    {
        base.Apply(cell);
        var texts = MasterData.TextSystem;
        Ae[Layers.FrameBase].Texture = Atlas[Difficulty.Of(quest.difficulty_type).Frame];
        Ae[Layers.StageNameText].String = quest.name;
        Ae[Layers.ClearStamp].Visible = IsCleared(quest);
        Ae[Layers.CombatPowerText].String = texts[Text.FIELD_QUEST_COMBAT_POWER];
        Ae[Layers.CombatPowerNum].String = quest.difficulty.ToString();
        Ae[Layers.StaminaText].String = texts[Text.FIELD_STAMINA_CONSUME];
        Ae[Layers.StaminarNum].String = quest.stamina.ToString();
        Ae[Layers.SpeGoodsText].String = texts[Text.FIELD_QUEST_GOODS];
        SpecialRewards.Show(quest_reward_, Ae, SPE_GOODS_LAYER, cell.ChildAe!, cell.ChildAtlas![0]);

        // An event's plays stand in its header.
        PlayCount.Show(Ae, IsTicket || Category == Id.REGION_CATEGORY.EVENT ? null : quest.Limit, recovers: true);
        Ae[Layers.ItemIconPos].Visible = Ae[Layers.ItemIconNum].Visible = IsTicket;
        QuestDisable = IsTicket
            ? ShowKeys() == 0
            : quest.Limit != null && UserData.Quest.GetLimit(quest.quest_limit) == 0;

        Ae[Layers.StageBlack].Visible = Ae[Layers.LockIcon].Visible = Ae[Layers.LockTemsText].Visible = QuestDisable;
        // The reason takes the caption's place, so that the rewards stay in view.
        Ae[Layers.SpeGoodsText].Visible = !QuestDisable;
        Ae[Layers.LockTemsText].String = IsTicket ? texts[Text.FIELD_KEY_QUEST_OPEN] : PlayCount.RecoveryText;
    }

    /// <summary>Returns how many are held.</summary>
    int ShowKeys()
    {
        var key = quest.Limit!.key_item;
        var held = UserData.Item.GetQuantity(key);
        Ae[Layers.ChallengeCountPlate].Visible = true;
        Ae[Layers.ItemIconNum].String = held.ToString();
        IconUtil.IconTaskSet(Ae[Layers.ItemIconPos], ResourcePath.ItemTexPath(key));
        return held;
    }
}
