/// <summary>Integer game constants.</summary>
public sealed class MasterConstants : MasterBase<MasterConstants.Items>
{
    protected override Items[] Master => MasterData.Datas.Constants;

    /// <summary>
    /// Hides the base indexer to return the bare value instead of the row; an id without a row
    /// still throws KeyNotFoundException.
    /// </summary>
    public new int this[int id] => base[id].value;

    public int this[Id.CONSTANTS id] => this[(int)id];

    public sealed class Items : IMasterItem
    {
        public int id; // Id.CONSTANTS
        public string key = "";
        public int value;

        public int MasterId => id;
    }
}
