/// <summary>Reward categories of quest drops.</summary>
public sealed class MasterRewardCategory : MasterBase<MasterRewardCategory.Items>
{
    protected override Items[] Master => MasterData.Datas.RewardCategory;

    public sealed class Items : IMasterItem
    {
        public int id;
        public Id.ITEM_TYPES item_type;
        public int icon;

        public int MasterId => id;
    }
}
