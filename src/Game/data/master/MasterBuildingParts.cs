/// <summary>Building parts (sake cards) that change brews.</summary>
public sealed class MasterBuildingParts : MasterBase<MasterBuildingParts.Items>
{
    protected override Items[] Master => MasterData.Datas.BuildingParts;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";
        public int sort_id, icon, building_id;
        public Id.BUILDING_TYPE type;
        public string text = "", product_name = "";
        public int cost;
        public int recipe; // MasterItem id that must be held for the part to take effect
        public int material_count_1, material_count_2, material_count_3;
        public int rarity_up; // added to the brew's total rarity
        public int time_mag;
        public int credit_mag; // price factor in percent
        public int tag_1, tag_2;

        public int MasterId => id;
    }
}
