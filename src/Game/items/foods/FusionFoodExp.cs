/// <summary>The preview of a fusion of dishes.</summary>
public sealed class FusionFoodExp : FusionExp
{
    /// <summary>The base; null for none.</summary>
    public FoodData? Food { get; set; }

    // The dish's own bonuses at the new level.
    public int Str => Food?.Mst.Str(FusionLv, -1) ?? 0;
    public int Vit => Food?.Mst.Vit(FusionLv, -1) ?? 0;
    public int Tec => Food?.Mst.Tec(FusionLv, -1) ?? 0;
    public int Men => Food?.Mst.Men(FusionLv, -1) ?? 0;

    protected override (int Lv, int Exp, int Cap)? Base => Food == null ? null : (Food.Lv, Food.Exp, Food.Mst.lv_max);

    public void Clear()
    {
        Food = null;
        AddExp = 0;
    }

    public void Copy(FusionFoodExp other)
    {
        Food = other.Food;
        AddExp = other.AddExp;
    }

    /// <summary>Sets <see cref="FusionExp.AddExp"/> to what these held dishes give the base.</summary>
    public void Feed(IEnumerable<long> uids) =>
        AddExp = uids.Sum(uid => GameCalc.CalcFoodMixExp(UserData.Foods[uid], Food!));

    protected override int ExpAt(int lv) => MasterData.ExpFood[lv].exp;
}
