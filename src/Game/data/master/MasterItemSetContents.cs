/// <summary>The goods of each item set.</summary>
public sealed class MasterItemSetContents : MasterBase<MasterItemSetContents.Items>
{
    protected override Items[] Master => MasterData.Datas.ItemSetContents;

    public sealed class Items : IMasterItem
    {
        public int id, item_set_id, item_type_id, item_id, quantity, param_1, param_2, param_3;

        /// <summary>
        /// The row's own id, not item_set_id: a set with three goods takes three rows that share
        /// one item_set_id.
        /// </summary>
        public int MasterId => id;
    }
}
