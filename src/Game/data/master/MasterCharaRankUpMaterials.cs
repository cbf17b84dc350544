/// <summary>The cost of each rank-up of each character.</summary>
public sealed class MasterCharaRankUpMaterials : MasterBase<MasterCharaRankUpMaterials.Items>
{
    protected override Items[] Master => MasterData.Datas.CharaRankUpMaterials;

    /// <summary>What the character needs to reach the rank, or null.</summary>
    public Items? this[int chara_id, int rank] =>
        First((chara_id, rank), static (row, key) => (row.chara_id, row.rank) == key);

    public sealed class Items : IMasterItem
    {
        public int id, chara_id, rank_up_type;
        public int rank; // the rank reached
        public int price;
        // MATERIAL: material_id is a MasterMaterial id; RANK_UP_MATERIAL: a group of MasterRankMaterial
        public Id.RANK_MATERIAL_TYPE type_1;
        public int material_id_1, material_count_1;
        public Id.RANK_MATERIAL_TYPE type_2;
        public int material_id_2, material_count_2;
        public Id.RANK_MATERIAL_TYPE type_3;
        public int material_id_3, material_count_3;
        public Id.RANK_MATERIAL_TYPE type_4;
        public int material_id_4, material_count_4;

        public int MasterId => id;

        /// <summary>What a character of that element consumes, without the empty slots.</summary>
        public (int Material, int Count)[] Needs(int element) =>
            [.. Enumerable.Range(0, 4)
                .Where(slot => Type(slot) != 0)
                .Select(slot => (MaterialId(slot, element), Count(slot)))];

        public int Type(int index) =>
            index switch { 0 => (int)type_1, 1 => (int)type_2, 2 => (int)type_3, 3 => (int)type_4, _ => -1 };

        public int Count(int index) => index switch
        {
            0 => material_count_1,
            1 => material_count_2,
            2 => material_count_3,
            3 => material_count_4,
            _ => -1,
        };

        /// <summary>The material that a character of that element consumes in the slot; -1 for an empty slot.</summary>
        public int MaterialId(int index, int element)
        {
            var id = index switch
            {
                0 => material_id_1,
                1 => material_id_2,
                2 => material_id_3,
                3 => material_id_4,
                _ => -1,
            };
            return (Id.RANK_MATERIAL_TYPE)Type(index) switch
            {
                Id.RANK_MATERIAL_TYPE.MATERIAL => id,
                Id.RANK_MATERIAL_TYPE.RANK_UP_MATERIAL => MasterData.RankMaterial[id, element]?.material_id ?? -1,
                _ => -1,
            };
        }
    }
}
