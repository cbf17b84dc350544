/// <summary>Cost of raising one arms parameter to a level.</summary>
public sealed class MasterExpArms : MasterBase<MasterExpArms.Items>
{
    protected override Items[] Master => MasterData.Datas.ExpArms;

    /// <summary>What raising a parameter of that growth type to the level costs, or null.</summary>
    public Items? this[int type, int lv] => First((type, lv), static (row, key) => (row.type, row.lv) == key);

    public sealed class Items : IMasterItem
    {
        public int id;
        public int type; // growth type of an arms parameter
        public int lv; // level reached
        public int num; // arms of the stack needed
        public int money; // credit

        public int MasterId => id;
    }
}
