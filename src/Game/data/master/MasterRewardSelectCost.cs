/// <summary>Prices of choosing extra battle rewards, by the number of the selection.</summary>
public sealed class MasterRewardSelectCost : MasterBase<MasterRewardSelectCost.Items>
{
    protected override Items[] Master => MasterData.Datas.RewardSelectCost;

    /// <summary>How many extra selections are free.</summary>
    public int FreeCount() => Values.Count(row => row.currency == 0);

    public sealed class Items : IMasterItem
    {
        public int id; // number of the selection, from 1
        public int count;
        public int currency; // 0: free
        public int item; // reward-select items that pay instead

        public int MasterId => id;
    }
}
