using Game.Tests.Data;
using Id;
using static Id.ITEM_TYPES;

namespace Game.Tests;

/// <summary>
/// Where the goods of the real tables come from and where they go. That each can be reached at all is a rule of the
/// content builder.
/// </summary>
public class GoodsTests
{
    static readonly CONSTANTS[] itemsThatScreensTake =
    [
        CONSTANTS.SAKE_SOUL_ITEM_ID, CONSTANTS.TIME_SAVING_ITEM_ID, CONSTANTS.REWARD_SELECT_ITEM,
        CONSTANTS.INDIVIDUAL_VALUE_REROLL_ITEM, CONSTANTS.STAMINA_RECOVER_SUPER_ITEM,
        CONSTANTS.STAMINA_RECOVER_HYPER_ITEM,
    ];

    public GoodsTests() => MasterData.Build(MasterData.Unpack(ContentTests.MasterDataFile()));

    /// <summary>Everything that no screen sells or fuses away.</summary>
    static Good[] Unsellable =>
    [
        .. Goods(MATERIAL, MasterData.Material.Keys),
        .. Goods(ITEM, MasterData.Item.Keys),
        .. Goods(ARMS, MasterData.Arms.Keys),
        .. Goods(CARD, MasterData.Card.Keys),
    ];

    static Good[] Books => [.. Goods(ITEM, MasterData.Foods.Values.Select(dish => dish.recipe).Distinct())];

    /// <summary>What serves for ever.</summary>
    static Good[] Kept => [.. Books, .. Goods(CARD, MasterData.Card.Keys)];

    /// <summary>What brews, dishes, ranks, the forge, quests and stalls take.</summary>
    static Good[] UsedUp =>
    [
        .. Goods(MATERIAL, MasterData.Material.Values.Where(IsBrewed).Select(material => material.id)),
        .. Goods(MATERIAL, MasterData.Foods.Values.SelectMany(dish => dish.Ingredients()).Select(one => one.id)),
        .. Goods(MATERIAL, MasterData.CharaRankUpMaterials.Values.SelectMany(RankMaterials)),
        .. Goods(ARMS, MasterData.Arms.Keys),
        .. Goods(ITEM, itemsThatScreensTake.Select(item => MasterData.Constants[item])),
        .. Goods(ITEM, MasterData.BuildingParts.Values.Select(card => card.recipe)),
        .. Goods(ITEM, MasterData.Quest.Values.Select(quest => quest.Limit?.key_item ?? 0)),
        .. Goods(ITEM, MasterData.Quest.Values.Select(quest => quest.Limit?.recover_item ?? 0)),
        .. Goods(ITEM, MasterData.Shop.Values.Select(product => MasterData.CurrencyType[(int)product.type].item_id)),
    ];

    /// <summary>What boxes, stalls, calendars and daily goals give again and again, without paid currency.</summary>
    static Good[] Endless =>
    [
        .. MasterData.Quest.Keys.SelectMany(Server.Odds.Rewards)
            .Select(box => new Good(MasterData.RewardCategory[(int)box.category].item_type, box.item_id)),
        .. MasterData.Shop.Values
            .Where(product => product is { enabled: 1, limit: 0, type: not CURRENCY_TYPE.PAY_CURRENCY })
            .SelectMany(product => Unpacked(product.item_type_id, product.item_id)),
        .. MasterData.LoginBonusDays.Values.SelectMany(day => Unpacked((ITEM_TYPES)day.item_type_id, day.item_id)),
        .. MasterData.Challenges.Values.Where(goal => goal.period_type == CHALLENGE_PERIOD_TYPES.DAILY)
            .SelectMany(goal => Unpacked(goal.item_type_id, goal.item_id)),
    ];

    [Fact]
    public void EveryGoodHasAUse() => Assert.Empty(Unsellable.Except(UsedUp).Except(Kept));

    /// <summary>Each region drops its own ingredients, so one that always needs another would wait for it.</summary>
    [Fact]
    public void EveryIngredientMakesADishWithRiceWaterOrYeastAlone()
    {
        var mainIngredients = MasterData.Foods.Values
            .Select(dish => dish.Ingredients().Select(one => one.id).Where(IsIngredient).ToArray())
            .Where(ingredients => ingredients.Length == 1)
            .Select(ingredients => ingredients[0]);
        Assert.Empty(MasterData.Material.Keys.Where(IsIngredient).Except(mainIngredients));

        static bool IsIngredient(int material) => MasterData.Material[material].material_type == MATERIAL_TYPE.FOOD;
    }

    [Fact]
    public void WhatIsUsedUpCanBeHadAgain() => Assert.Empty(UsedUp.Except(Endless));

    [Fact]
    public void WhatServesForEverDoesNotPileUp() => Assert.Empty(Kept.Intersect(Endless));

    [Fact]
    public void NoFirstClearPaysWithABookThatIsHeldAlready()
    {
        var ofANewAccount = new Good(ITEM, MasterData.Foods.Values.MinBy(dish => dish.sort_id)!.recipe);
        var given = MasterData.Quest.Values.Select(quest => new Good(quest.item_type_id, quest.item_id))
            .Append(ofANewAccount);
        Assert.All(Books, book => Assert.Single(given, book));
    }

    static IEnumerable<Good> Goods(ITEM_TYPES type, IEnumerable<int> ids) =>
        ids.Where(id => id > 0).Select(id => new Good(type, id));

    static IEnumerable<Good> Unpacked(ITEM_TYPES type, int id) => type == ITEM_SET
        ? MasterData.ItemSetContents.Values.Where(row => row.item_set_id == id)
            .Select(row => new Good((ITEM_TYPES)row.item_type_id, row.item_id))
        : [new(type, id)];

    static bool IsBrewed(MasterMaterial.Items material) => MasterData.Building.Values.Any(building =>
        new[] { building.material_type_1, building.material_type_2, building.material_type_3 }
            .Contains(material.material_type));

    static IEnumerable<int> RankMaterials(MasterCharaRankUpMaterials.Items rank) =>
        rank.Needs((int)MasterData.Chara[rank.chara_id].element).Select(need => need.Material);

    readonly record struct Good(ITEM_TYPES Type, int Id);
}
