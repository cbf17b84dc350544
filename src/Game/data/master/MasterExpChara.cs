/// <summary>The level curve of characters; the level is the id.</summary>
public sealed class MasterExpChara : MasterLevelCurve<MasterExpChara.Items>
{
    protected override Items[] Master => MasterData.Datas.ExpChara;

    static int Cap => MasterData.Constants[Id.CONSTANTS.CHARA_LEVEL_MAX];

    public int GetLv(int exp) => LevelAt(exp, Cap);

    public int GetNextExp(int lv) => NextExp(lv, Cap);

    /// <summary>How far the gauge to the next level is filled, 0 to 1.</summary>
    public float GetPer(int lv, int exp) => Filling(lv, exp, Cap);

    public sealed class Items : ILevelRow
    {
        public int id; // the level
        public int exp; // total needed to reach it

        public int MasterId => id;
        int ILevelRow.Exp => exp;
    }
}
