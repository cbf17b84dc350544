/// <summary>Event top pages.</summary>
public sealed class MasterEventTop : MasterBase<MasterEventTop.Items>
{
    protected override Items[] Master => MasterData.Datas.EventTop;

    public Items? GetEventByRegionId(int region_id) => First(region_id, static (row, region) => row.place_id == region);

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "", text = "";
        public int place_id; // MasterRegion id
        public int banner_id, shop_list_id, point_item_id, quest_limit;
        public Id.Atlas bg;
        public int chara_1, chara_2, chara_3; // MasterChara ids, 0 for none
        public int skin_1, skin_2, skin_3;

        public int MasterId => id;

        /// <summary>The number, 1 to 3, of one of the characters that the page has, or -1.</summary>
        public int GetRandomIndex()
        {
            var filled = Enumerable.Range(1, 3).Where(i => Chara(i) > 0).ToArray();
            return filled.Length == 0 ? -1 : filled[Engine.Rng.Looks.Range(0, filled.Length)];
        }

        /// <summary>The object template of one of the characters, or -1.</summary>
        public int GetPrefabId()
        {
            var index = GetRandomIndex();
            if (index < 0) return -1;
            var first = Enumerable.Range(1, 3).First(i => Chara(i) == Chara(index));
            var path = ResourcePath.CharaToHomePrefab(Chara(first), Skin(first));
            return string.IsNullOrEmpty(path) ? -1 : Qvam.Loader.GetPrefabId(path);
        }

        public int Chara(int number) => number switch { 1 => chara_1, 2 => chara_2, _ => chara_3 };
        public int Skin(int number) => number switch { 1 => skin_1, 2 => skin_2, _ => skin_3 };
    }
}
