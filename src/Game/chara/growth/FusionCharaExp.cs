/// <summary>The preview of a fusion of characters.</summary>
public sealed class FusionCharaExp : FusionExp
{
    /// <summary>The level at which the master data gives the second value of a stat.</summary>
    const int CurveEnd = 100;

    /// <summary>The base; null for none.</summary>
    public CharaData? Chara { get; set; }

    // The stats at the new level, without a dish.
    public int Str => Chara == null ? 0 : Stat(Chara.Mst.strength_0, Chara.Mst.strength_100, Chara.IdvStr);
    public int Vit => Chara == null ? 0 : Stat(Chara.Mst.vitality_0, Chara.Mst.vitality_100, Chara.IdvVit);
    public int Tec => Chara == null ? 0 : Stat(Chara.Mst.technic_0, Chara.Mst.technic_100, Chara.IdvTec);
    public int Men => Chara == null ? 0 : Stat(Chara.Mst.mental_0, Chara.Mst.mental_100, Chara.IdvMen);

    protected override (int Lv, int Exp, int Cap)? Base =>
        Chara == null ? null : (Chara.Lv, Chara.Exp, MasterData.Constants[Id.CONSTANTS.CHARA_LEVEL_MAX]);

    /// <summary>Sets <see cref="FusionExp.AddExp"/> to what these held characters give the base.</summary>
    public void Feed(IEnumerable<long> uids) => AddExp = uids.Sum(uid => UserData.Chara[uid].MixExp(Chara!.Element));

    protected override int ExpAt(int lv) => MasterData.ExpChara[lv].exp;

    int Stat(int first, int last, int individual) =>
        GameCalc.LvParam(first, last, individual, FusionLv, CurveEnd, Chara!.Rank);
}
