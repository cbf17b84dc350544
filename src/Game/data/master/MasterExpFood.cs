/// <summary>The level curve of dishes; the level is the id.</summary>
public sealed class MasterExpFood : MasterLevelCurve<MasterExpFood.Items>
{
    protected override Items[] Master => MasterData.Datas.ExpFood;

    public int GetLv(int exp, int lv_max) => LevelAt(exp, lv_max);

    public int GetNextExp(int lv, int lv_max) => NextExp(lv, lv_max);

    public sealed class Items : ILevelRow
    {
        public int id; // the level
        public int exp; // total needed to reach it

        public int MasterId => id;
        int ILevelRow.Exp => exp;
    }
}
