/// <summary>The level curve of the player; the level is the id.</summary>
public sealed class MasterExpUser : MasterLevelCurve<MasterExpUser.Items>
{
    protected override Items[] Master => MasterData.Datas.ExpUser;

    static int Cap => MasterData.Constants[Id.CONSTANTS.USER_LEVEL_MAX];

    public int GetLv(int exp) => LevelAt(exp, Cap);

    public int GetNextExp(int lv) => NextExp(lv, Cap);

    /// <summary>How far the gauge to the next level is filled, 0 to 1.</summary>
    public float GetPer(int lv, int exp) => Filling(lv, exp, Cap);

    /// <summary>The most stamina that recovers at that level.</summary>
    public int GetStamina(int lv) => this[ContainsKey(lv) ? lv : Cap].stamina;

    public sealed class Items : ILevelRow
    {
        public int id; // the level
        public int exp; // total needed to reach it
        public int stamina; // maximum at this level

        public int MasterId => id;
        int ILevelRow.Exp => exp;
    }
}
