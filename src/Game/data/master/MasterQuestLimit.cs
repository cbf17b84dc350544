/// <summary>Daily play limits of limited quests.</summary>
public sealed class MasterQuestLimit : MasterBase<MasterQuestLimit.Items>
{
    protected override Items[] Master => MasterData.Datas.QuestLimit;

    public sealed class Items : IMasterItem
    {
        public int id, day_limit;
        public int recover_currency; // price
        public int recover_count;
        public int recover_item; // item that pays instead
        public int key_item; // item that a play needs, 0 for none

        public int MasterId => id;
    }
}
