/// <summary>Scenario scenes offered at places.</summary>
public sealed class MasterAdventure : MasterBase<MasterAdventure.Items>
{
    /// <summary>
    /// Create keeps this very array as the table's rows, so Values and Keys follow the file's
    /// order, and a null here makes Create throw InvalidDataException.
    /// </summary>
    protected override Items[] Master => MasterData.Datas.Adventure;

    public sealed class Items : IMasterItem
    {
        public int id;
        public int file; // scenario script
        public Id.ADVENTURE_PLACE_TYPE place_type;
        public int event_id;
        public int place_id; // for REGION: a MasterRegion id
        public Id.ADVENTURE_TYPE adventure_type;
        public int target_id;
        public Id.ITEM_TYPES item_type_id;
        public int item_id, quantity, param_1, param_2, param_3;

        /// <summary>
        /// Must be unique: Create throws on a second row with the same id.
        /// </summary>
        public int MasterId => id;
    }
}
