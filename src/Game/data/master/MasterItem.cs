/// <summary>Items.</summary>
public sealed class MasterItem : MasterBase<MasterItem.Items>
{
    protected override Items[] Master => MasterData.Datas.Items;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";
        public int sort_id;
        public string text = "";
        public Id.ITEM_EFFECT_TYPE effect_type;
        public int max_count, icon;
        public int visible_flag; // 1: listed in the warehouse

        /// <summary>
        /// Other tables name items by this id, such as recipe in MasterFoods; key_item in
        /// MasterQuestLimit takes 0 for none, so 0 cannot stand for an item there.
        /// </summary>
        public int MasterId => id;
    }
}
