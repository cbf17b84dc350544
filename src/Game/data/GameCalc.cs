/// <summary>
/// The game's formulas, in single precision and rounded down: client and server charge and pay by the same code. The
/// balance lies in the master constants.
/// </summary>
public static partial class GameCalc
{
    public enum GameSpeed
    {
        Stop,
        Normal,
        Fast,
    }

    /// <summary>Time scale of the battle for each <see cref="GameSpeed"/>.</summary>
    public static readonly float[] BATTLE_SPEED = [0f, 1f, 2f];

    /// <summary>The battle speed that the player chose.</summary>
    public static GameSpeed Speed { get; set; } = GameSpeed.Normal;

    public static float SpeedValue => BATTLE_SPEED[(int)Speed];

    /// <summary>
    /// Stamina comes back by itself, a point at a time, up to its maximum. Works out how much there is now, and when
    /// the next point comes; that counts from the last one, so no time is lost. After the clock was set back no point
    /// takes longer than any other.
    /// </summary>
    public static (int Stamina, DateTime Next) RecoverStamina(int stamina, int max, DateTime next, DateTime now)
    {
        var interval = TimeSpan.FromMinutes(C(Id.CONSTANTS.STAMINA_RECOVER_MINUTE));
        if (next > now + interval) next = now + interval;
        if (stamina >= max || now < next) return (stamina, next);
        var points = (int)Math.Min(max - stamina, 1 + (now - next) / interval);
        return (stamina + points, next + points * interval);
    }

    /// <summary>A character's base stat: its level curve times its rank, and what its individual value adds.</summary>
    public static int LvParam(int value1, int value999, int idv_value, int lv, int lv_max, int rank) =>
        Floor(((value999 - value1) * lv / (float)lv_max + value1) * MasterData.CharaRank[rank].coefficient
            + idv_value * lv / (float)C(Id.CONSTANTS.IDV_BASE_LEVEL));

    /// <summary>Linear growth, rounded down.</summary>
    public static int LvParam(int value1, int value999, int lv, int lv_max) =>
        lv_max == 0 ? value1 : Floor((value999 - value1) * lv / (float)lv_max + value1);

    /// <summary>Linear growth, not rounded.</summary>
    public static float LvParam(float value1, float value999, int lv, int lv_max) =>
        lv_max == 0 ? value1 : (value999 - value1) * lv / lv_max + value1;

    /// <summary>The most that any character can have of the stat at that level.</summary>
    public static int LvParamMax_Str(int lv) => Highest(lv, static row => (row.strength_0, row.strength_100));
    public static int LvParamMax_Vit(int lv) => Highest(lv, static row => (row.vitality_0, row.vitality_100));
    public static int LvParamMax_Tec(int lv) => Highest(lv, static row => (row.technic_0, row.technic_100));
    public static int LvParamMax_Men(int lv) => Highest(lv, static row => (row.mental_0, row.mental_100));

    static int Highest(int lv, Func<MasterChara.Items, (int, int)> curve)
    {
        var (from, to) = curve(MasterData.Chara.Values.MaxBy(row => curve(row).Item1)!);
        return LvParam(
            from, to, MasterData.IdvValue.GetStatusMax(Id.RARITY.RARE_5), lv, 100, MasterData.CharaRank.Keys.Max());
    }

    /// <summary>Returns what a status of a dish adds to the character that wears it.</summary>
    public static int FoodAdd(int status) => Floor(F(Id.CONSTANTS_FLOAT.FOOD_ADD_COEFFICIENT) * status);

    /// <summary>The battle values below each follow from one stat. The second argument has no effect.</summary>
    public static int CalcHP(int vit, int str) =>
        Floor(F(Id.CONSTANTS_FLOAT.HP_COEFFICIENT) * vit + C(Id.CONSTANTS.HP_LOWEST));
    public static int CalcAtk(int str, int tec) => Floor(F(Id.CONSTANTS_FLOAT.ATK_COEFFICIENT) * str);
    public static int CalcSkillPower(int tec, int men) => Floor(F(Id.CONSTANTS_FLOAT.SKILL_COEFFICIENT) * tec);
    public static int CalcDef(int men, int vit) => Floor(F(Id.CONSTANTS_FLOAT.DEF_COEFFICIENT) * men);

    public static int CombatPowerChara(CharaData chara)
    {
        var factor = 1f;
        if (chara.UniqueSkillId > 0)
            factor = F(Id.CONSTANTS_FLOAT.COMBAT_POWER_UNIQUE) * chara.UniqueSkillLv / chara.UniqueSkill.max_lv + 1f;
        for (var i = 0; i < chara.GeneralSkillId.Length; i++)
        {
            if (chara.GeneralSkillId[i] <= 0) continue;
            var skill = MasterData.GenericSkill[chara.GeneralSkillId[i]];
            var share = ByRarity(Id.CONSTANTS_FLOAT.COMBAT_POWER_RARE1, skill.rarity);
            if (share != 0) factor += share * chara.GeneralSkillLv[i] / skill.max_lv;
        }
        for (var i = 0; i < FoodData.FOOD_SKILL_NUM; i++)
        {
            var skill = chara.Food?.GetEnableSkillId(i) ?? 0;
            if (skill > 0)
                factor += ByRarity(Id.CONSTANTS_FLOAT.COMBAT_POWER_FOOD_RARE1, MasterData.GenericSkill[skill].rarity);
        }
        return Floor(factor * (chara.TotalStr + chara.TotalVit + chara.TotalTec + chara.TotalMen)
            * F(Id.CONSTANTS_FLOAT.COMBAT_POWER_COEFFICIENT));
    }

    /// <summary>A card is worth a share of what its team's characters are worth on average.</summary>
    public static int CombatPowerCard(CardData card, float combat_power_avg)
    {
        var rarity = (int)card.Mst.rarity;
        return Floor((rarity is >= 1 and <= 5 ? ByRarity(Id.CONSTANTS_FLOAT.COMBAT_POWER_CARD_RARE1, rarity) : 1f)
            * combat_power_avg);
    }

    /// <summary>Adds to a counter that stops at the highest number.</summary>
    public static int AddCapped(int held, int amount)
    {
        var sum = (long)held + amount;
        return sum is > int.MaxValue or < int.MinValue ? int.MaxValue : (int)sum;
    }

    /// <summary>
    /// Returns the constant of a rarity, where the constants of rarities 1 to 5 follow each other; 0 for any other
    /// rarity.
    /// </summary>
    static float ByRarity(Id.CONSTANTS_FLOAT first, int rarity) =>
        rarity is >= 1 and <= 5 ? MasterData.ConstantsFloat[(int)first + rarity - 1] : 0f;

    static int Floor(float value) => (int)MathF.Floor(value);

    static float F(Id.CONSTANTS_FLOAT id) => MasterData.ConstantsFloat[id];

    static int C(Id.CONSTANTS id) => MasterData.Constants[id];
}
