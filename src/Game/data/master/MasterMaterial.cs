/// <summary>Materials.</summary>
public sealed class MasterMaterial : MasterBase<MasterMaterial.Items>
{
    protected override Items[] Master => MasterData.Datas.Material;

    public sealed class Items : IMasterItem
    {
        public string name = "";
        public int id, sort_id;
        public string text = "";
        public Id.MATERIAL_TYPE material_type;
        public Id.RARITY rarity;
        public int tag_1, tag_2, tag_3, tag_4, icon;

        /// <summary>
        /// Dishes name their ingredients by this id, and MasterFoods skips ingredient ids of 0 or
        /// less, so a material used in cooking needs a positive one.
        /// </summary>
        public int MasterId => id;
    }
}
