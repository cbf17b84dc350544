/// <summary>Additional challenge reward goods.</summary>
public sealed class MasterChallengeRewards : MasterBase<MasterChallengeRewards.Items>
{
    protected override Items[] Master => MasterData.Datas.ChallengeRewards;

    public sealed class Items : IMasterItem
    {
        public int id;
        public Id.ITEM_TYPES item_type_id;
        public int item_id, quantity, param_1, param_2, param_3;

        /// <summary>
        /// For an id that is not in the table, Find returns null while the indexer throws
        /// KeyNotFoundException.
        /// </summary>
        public int MasterId => id;
    }
}
