/// <summary>Fields of the world map.</summary>
public sealed class MasterField : MasterBase<MasterField.Items>
{
    /// <summary>
    /// Datas is set only while MasterData.Fill runs and is null again afterwards, even when a
    /// table's Create throws.
    /// </summary>
    protected override Items[] Master => MasterData.Datas.Field;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";
        public int open_condition;

        public int MasterId => id;
    }
}
