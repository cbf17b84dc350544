// The experience that fused things give, and prices. Everything is passed in as values, because the server asks for all
// of its players.
public static partial class GameCalc
{
    /// <summary>Experience that a character gives when it is fused.</summary>
    public static int CalcCharaMixExp(int chara_id, int lv, int rank, Id.RARITY idv_rarity, bool same_element)
    {
        var factor = same_element ? F(Id.CONSTANTS_FLOAT.CHARA_EXP_ELEMENT_MAG) : 1f;
        var exp = MasterData.Chara[chara_id].base_exp;
        return Floor(factor * ((F(Id.CONSTANTS_FLOAT.CHARA_EXP_COEFFICIENT) * ((lv - 1) * exp) + exp)
            * MasterData.CharaRank[rank].exp_magnification * MasterData.IdvValue[(int)idv_rarity].exp_mag));
    }

    /// <summary>Credit for a sold character.</summary>
    public static int CalcCharaSellMoney(int chara_id, int rank) =>
        (int)(MasterData.CharaRank[rank].sell_magnification * MasterData.Chara[chara_id].sell_money);

    public static int CalcFoodMixExp(FoodData food, FoodData base_food) =>
        CalcFoodMixExp(food.Mst, food.Lv, base_food.Mst);

    /// <summary>Experience that a dish gives when it is fused into another.</summary>
    public static int CalcFoodMixExp(MasterFoods.Items food, int lv, MasterFoods.Items base_food)
    {
        var factor = food.CheckTagMatch(base_food) ? F(Id.CONSTANTS_FLOAT.FOOD_EXP_TAG_COEFFICIENT) : 1f;
        return Floor(factor * (F(Id.CONSTANTS_FLOAT.FOOD_EXP_COEFFICIENT) * (food.exp * (lv - 1)) + food.exp));
    }

    /// <summary>Premium currency that finishes brewing at once: every step begun costs.</summary>
    public static int CalcTimeShortCurrency(float rest_time)
    {
        var price = C(Id.CONSTANTS.TIME_SAVING_CURRENCY);
        var step = C(Id.CONSTANTS.TIME_SAVING_SECOND);
        return rest_time < step ? price : (int)MathF.Ceiling(rest_time / step) * price;
    }

    /// <summary>A price by total rarity alone. What a brew costs is <see cref="CalcBrewPrice"/>.</summary>
    public static int GetSakeBrewingPrice(int total_rarity) => total_rarity * C(Id.CONSTANTS.SAKE_BREW_PRICE);

    /// <summary>
    /// Credit for one batch. The quality is the rarity of its materials and what the active parts add; the factor is
    /// that of the parts.
    /// </summary>
    public static int CalcBrewPrice(int quality, float price_mag) =>
        Floor(price_mag * MasterData.SakeRarityTables.GetMakePrice(quality));

    /// <summary>How long one batch takes with these active parts: whole seconds, like everything that is shown.</summary>
    public static TimeSpan CalcBrewTime(int quality, IEnumerable<MasterBuildingParts.Items> parts)
    {
        const int MinutesPerQuality = 5;
        var minutes = parts.Aggregate(MinutesPerQuality * (double)quality, (time, part) => time * part.time_mag / 100);
        return TimeSpan.FromSeconds(Math.Round(minutes * 60));
    }

    /// <summary>
    /// What the parts of a building do to a brew. A part works only while the item that it names is held.
    /// </summary>
    public static (int quality, float price_mag) CalcBrewParts(IEnumerable<int> parts_ids, Func<int, bool> have_item)
    {
        var quality = 0;
        var price_mag = 1f;
        foreach (var id in parts_ids)
        {
            if (id <= 0 || !have_item(MasterData.BuildingParts[id].recipe)) continue;
            quality += MasterData.BuildingParts[id].rarity_up;
            price_mag *= MasterData.BuildingParts[id].credit_mag / 100f;
        }
        return (quality, price_mag);
    }

    /// <summary>
    /// The tags that a brew shares, each with how often it is there: at least twice. A card calls its own as if two
    /// materials brought it. The flavours among them are what the sake may become.
    /// </summary>
    public static Dictionary<int, int> CalcBrewCombo(
        IEnumerable<MasterMaterial.Items> materials, IEnumerable<MasterBuildingParts.Items> active_cards)
    {
        var ofCards = active_cards.SelectMany(card => new[] { card.tag_1, card.tag_2 }.Distinct())
            .SelectMany(tag => new[] { tag, tag });
        var ofMaterials = materials.SelectMany(material =>
            new[] { material.tag_1, material.tag_2, material.tag_3, material.tag_4 }.Distinct());
        return ofCards.Concat(ofMaterials).Where(tag => tag > 0)
            .CountBy(tag => tag)
            .Where(tag => tag.Value > 1)
            .ToDictionary();
    }
}
