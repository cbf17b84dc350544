/// <summary>Item sets (bundles of goods).</summary>
public sealed class MasterItemSets : MasterBase<MasterItemSets.Items>
{
    protected override Items[] Master => MasterData.Datas.ItemSets;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "", text = "";
        public int icon;

        /// <summary>
        /// Rows of MasterItemSetContents name their set by this id, so changing it here cuts the
        /// set off from its goods.
        /// </summary>
        public int MasterId => id;
    }
}
