/// <summary>Brewery buildings.</summary>
public sealed class MasterBuilding : MasterBase<MasterBuilding.Items>
{
    protected override Items[] Master => MasterData.Datas.Building;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";
        public Id.MATERIAL_TYPE material_type_1, material_type_2, material_type_3;
        /// <summary>
        /// Each count goes with the material type of the same number.
        /// </summary>
        public int material_count_1, material_count_2, material_count_3; // used by one brew
        /// <summary>
        /// The slots themselves are rows of MasterBuildingSets, looked up by building id and slot
        /// number.
        /// </summary>
        public int parts_count; // part slots

        public int MasterId => id;
    }
}
