/// <summary>Strength, vitality, technic and mental, as the panels of dishes show and compare them.</summary>
public readonly record struct FourStats(int Str, int Vit, int Tec, int Men)
{
    public const int Count = 4;

    public int this[int index] => index switch { 0 => Str, 1 => Vit, 2 => Tec, _ => Men };

    /// <summary>A dish's own bonuses at a level, without a character.</summary>
    public static FourStats Of(MasterFoods.Items food, int lv) =>
        new(food.Str(lv, -1), food.Vit(lv, -1), food.Tec(lv, -1), food.Men(lv, -1));

    /// <summary>A character's totals if it wore this dish, or none.</summary>
    public static FourStats Of(CharaData chara, FoodData? food) => new(
        chara.Str + (food?.EquipStr(chara.CharaId) ?? 0),
        chara.Vit + (food?.EquipVit(chara.CharaId) ?? 0),
        chara.Tec + (food?.EquipTec(chara.CharaId) ?? 0),
        chara.Men + (food?.EquipMen(chara.CharaId) ?? 0));

    public static FourStats operator -(FourStats a, FourStats b) =>
        new(a.Str - b.Str, a.Vit - b.Vit, a.Tec - b.Tec, a.Men - b.Men);
}
