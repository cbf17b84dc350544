/// <summary>Floating-point game constants.</summary>
public sealed class MasterConstantsFloat : MasterBase<MasterConstantsFloat.Items>
{
    protected override Items[] Master => MasterData.Datas.ConstantsFloat;

    public new float this[int id] => base[id].value;

    /// <summary>
    /// The cast to int selects the indexer above, so the enum's numeric value must be the row's id;
    /// a member without a row throws.
    /// </summary>
    public float this[Id.CONSTANTS_FLOAT id] => this[(int)id];

    public sealed class Items : IMasterItem
    {
        public int id; // Id.CONSTANTS_FLOAT
        public string key = "";
        public float value;

        public int MasterId => id;
    }
}
