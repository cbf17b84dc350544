/// <summary>Battle backgrounds.</summary>
public sealed class MasterBattleBg : MasterBase<MasterBattleBg.Items>
{
    /// <summary>
    /// Evaluated when Create runs; afterwards the base class serves the rows from its own
    /// references, until Destroy drops them.
    /// </summary>
    protected override Items[] Master => MasterData.Datas.BattleBg;

    public sealed class Items : IMasterItem
    {
        public string name = "";
        public int id;
        public Id.Atlas bg;
        public Id.Prefab floor;
        public Id.Bgm bgm;

        public int MasterId => id;
    }
}
