/// <summary>Rank-up materials that depend on the element of the character.</summary>
public sealed class MasterRankMaterial : MasterBase<MasterRankMaterial.Items>
{
    protected override Items[] Master => MasterData.Datas.RankMaterial;

    public Items? this[int group, int element] =>
        First((group, element), static (row, key) => (row.rank_material_group, (int)row.element_id) == key);

    public sealed class Items : IMasterItem
    {
        public int id, rank_material_group;
        public Id.ELEMENT element_id;
        public int material_id;

        public int MasterId => id;
    }
}
