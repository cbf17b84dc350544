/// <summary>Area shapes on the battle board, one per Id.RANGE_TYPE.</summary>
public sealed class MasterRange : MasterBase<MasterRange.Items>
{
    protected override Items[] Master => MasterData.Datas.Range;

    public sealed class Items : IMasterItem
    {
        public int id; // Id.RANGE_TYPE
        public Point user, center;
        public Point[] points = []; // offsets from the acting unit's cell
        public int shoot; // 1: a unique skill of this shape fires a projectile

        public int MasterId => id;
    }
}
