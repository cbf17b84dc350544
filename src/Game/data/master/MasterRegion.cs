/// <summary>Regions (collection places) of a field; each holds quests.</summary>
public sealed class MasterRegion : MasterBase<MasterRegion.Items>
{
    protected override Items[] Master => MasterData.Datas.CollectionPlace;

    public sealed class Items : IMasterItem
    {
        public int id, sort_id;
        public string name = "";
        public int field; // MasterField id
        public Id.REGION_CATEGORY category;
        public int icon, open_condition;
        public int event_id; // MasterEventSchedule id that bounds it in time
        public int map_x, map_y; // point on the field map

        public int MasterId => id;
    }
}
