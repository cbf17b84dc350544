/// <summary>Icons of the area shapes.</summary>
public sealed class MasterRangeType : MasterBase<MasterRangeType.Items>
{
    protected override Items[] Master => MasterData.Datas.RangeType;

    public sealed class Items : IMasterItem
    {
        public int id; // Id.RANGE_TYPE
        public int icon;

        public int MasterId => id;
    }
}
