/// <summary>Names of material kinds.</summary>
public sealed class MasterMaterialType : MasterBase<MasterMaterialType.Items>
{
    protected override Items[] Master => MasterData.Datas.MaterialType;

    /// <summary>
    /// Looks the row up through the base indexer, which it hides, and returns only its name, so
    /// callers cannot reach the id this way.
    /// </summary>
    public new string this[int id] => base[id].name;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";

        public int MasterId => id;
    }
}
