/// <summary>Element names.</summary>
public sealed class MasterElement : MasterBase<MasterElement.Items>
{
    protected override Items[] Master => MasterData.Datas.Element;

    /// <summary>
    /// Hides the base indexer to give the name alone; through a variable of the base type, the same
    /// index gives the row.
    /// </summary>
    public new string this[int id] => base[id].name;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";

        public int MasterId => id;
    }
}
