/// <summary>Possible drop rewards of each quest.</summary>
public sealed class MasterQuestReward : MasterBase<MasterQuestReward.Items>
{
    protected override Items[] Master => MasterData.Datas.QuestReward;

    public sealed class Items : IMasterItem
    {
        public string name = "";
        public int id, quest;
        public Id.REWARD_CATEGORY category;
        public int item_id; // in the table of the category's goods
        public int quantity, weight, rare;
        public int specialty; // 1: shown as the quest's special reward

        public int MasterId => id;
    }
}
