/// <summary>Quests.</summary>
public sealed class MasterQuest : MasterBase<MasterQuest.Items>
{
    protected override Items[] Master => MasterData.Datas.Quest;

    public sealed class Items : IMasterItem
    {
        public int id, sort_id;
        public string name = "";
        public int place; // MasterRegion id
        public int quest_number;
        public int difficulty; // shown on the sortie panel
        public Id.DIFFICULTY_TYPE difficulty_type;
        public int open_condition, player_exp, chara_exp;
        public int bg; // MasterBattleBg id
        public int boss; // MasterEnemy id, 0 for none
        public int event_id;
        public int quest_limit; // MasterQuestLimit id, 0 for none
        public int stamina;
        public Id.ITEM_TYPES item_type_id; // goods of the first clear
        public int item_id, quantity, param_1, param_2, param_3;
        public float rank_mag; // multiplies what its enemies have

        public int MasterId => id;

        /// <summary>Null for a quest that can be played any number of times.</summary>
        public MasterQuestLimit.Items? Limit => MasterData.QuestLimit.Find(quest_limit);
    }
}
