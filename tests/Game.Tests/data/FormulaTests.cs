using Network;

namespace Game.Tests.Data;

/// <summary>One character and one dish, worked out by hand.</summary>
public class FormulaTests
{
    public FormulaTests()
    {
        World.Begin(file =>
        {
            file.Chara =
            [
                new()
                {
                    id = 1, name = "Aki", strength_0 = 100, strength_100 = 1100, vitality_0 = 200, vitality_100 = 700,
                    technic_0 = 50, technic_100 = 250, mental_0 = 80, mental_100 = 81,
                    unique_skill_1 = 8, unique_skill_2 = 9, fav_foods = 5, base_exp = 100, sell_money = 35,
                    max_rank = 5, element = Id.ELEMENT.RED, tag_8 = 3,
                },
                new() { id = 2, name = "Natsu", strength_0 = 100, strength_100 = 5000 },
            ];
            file.CharaRank =
            [
                new() { id = 0, coefficient = 1 },
                new() { id = 3, coefficient = 1.2f, unique_skill = 1, exp_magnification = 1.5f, sell_magnification = 1.5f, slot = 2 },
            ];
            file.IndividualValueTables =
            [
                new() { id = 1, rarity = Id.RARITY.RARE_1, max = 10, status_line = 40, exp_mag = 1 },
                new() { id = 2, rarity = Id.RARITY.RARE_2, max = 50, status_line = 100, exp_mag = 1.25f },
            ];
            file.UniqueSkill = [new() { id = 8, max_lv = 10 }];
            file.GenericSkill =
            [
                new() { id = 11, rarity = 2, max_lv = 8, name = "warm" },
                new() { id = 12, rarity = 6 },
                new() { id = 13, rarity = 3, name = "sweet" },
            ];
            file.CharaTagSet =
            [
                new() { id = 1, chara_tag = 3, food_tag = 7, status_mag = 1.2f },
                new() { id = 2, chara_tag = 3, food_tag = 8, status_mag = 1.6f },
                new() { id = 3, chara_tag = 3, food_tag = 0, status_mag = 9 },
            ];
            file.Foods =
            [
                new()
                {
                    id = 5, lv_max = 20, exp = 40, status_type_1 = Id.FOOD_STATUS_TYPE.ALL, status1_0 = 10,
                    status1_100 = 30, status_type_2 = Id.FOOD_STATUS_TYPE.STRENGTH, status2_100 = 41,
                    skill_1 = 12, open_rank_1 = 1, slot_1 = 0, skill_3 = 13, open_rank_3 = 5, slot_3 = 0, skill_2 = 0,
                    open_rank_2 = 1, slot_2 = 1, tag_2 = 7, tag_4 = 8,
                },
                new() { id = 6, lv_max = 20, tag_1 = 8 },
                new() { id = 7, lv_max = 20 },
            ];
            file.Card = [new() { id = 1, rarity = Id.RARITY.RARE_2, skill = 11 }, new() { id = 2, skill = 11 }];
        },
            (Id.CONSTANTS.IDV_BASE_LEVEL, 50), (Id.CONSTANTS.HP_LOWEST, 120), (Id.CONSTANTS.TIME_SAVING_CURRENCY, 5),
            (Id.CONSTANTS.TIME_SAVING_SECOND, 600),
            (Id.CONSTANTS_FLOAT.FOOD_ADD_COEFFICIENT, .9), (Id.CONSTANTS_FLOAT.FAVORITE_FOODS_MAG, 1.5),
            (Id.CONSTANTS_FLOAT.HP_COEFFICIENT, 3.5), (Id.CONSTANTS_FLOAT.ATK_COEFFICIENT, 1.5),
            (Id.CONSTANTS_FLOAT.SKILL_COEFFICIENT, 1.1), (Id.CONSTANTS_FLOAT.DEF_COEFFICIENT, .7),
            (Id.CONSTANTS_FLOAT.COMBAT_POWER_UNIQUE, .5), (Id.CONSTANTS_FLOAT.COMBAT_POWER_RARE2, .2),
            (Id.CONSTANTS_FLOAT.COMBAT_POWER_FOOD_RARE3, .05), (Id.CONSTANTS_FLOAT.COMBAT_POWER_COEFFICIENT, 2),
            (Id.CONSTANTS_FLOAT.CHARA_SUMMON_COEFFICIENT, .25), (Id.CONSTANTS_FLOAT.CARD_SUMMON_COEFFICIENT, .5),
            (Id.CONSTANTS_FLOAT.COMBAT_POWER_CARD_RARE2, .5), (Id.CONSTANTS_FLOAT.CHARA_EXP_COEFFICIENT, .1),
            (Id.CONSTANTS_FLOAT.CHARA_EXP_ELEMENT_MAG, 1.5), (Id.CONSTANTS_FLOAT.FOOD_EXP_COEFFICIENT, .25),
            (Id.CONSTANTS_FLOAT.FOOD_EXP_TAG_COEFFICIENT, 1.5));
        UserData.Chara.SetData(new Api.CommonCharaResultData
        {
            uid = 100,
            cid = 1,
            lv = 37,
            rank = 3,
            elm = (int)Id.ELEMENT.RED,
            str = 30,
            vit = 10,
            men = 5,
            usl = 3,
            gs1 = 11,
            gsl1 = 4,
            gs3 = 12,
            gsl3 = 1,
            skin = 2,
        });
        UserData.Foods.SetData(new Api.CommonFoodResultData { uid = 200, fid = 5, lv = 5 });
    }

    static CharaData Aki => UserData.Chara[100];

    [Fact]
    public void ACharacterGrowsByLevelRankAndItsOwnValues()
    {
        // strength: (1000 x 37 / 100 + 100) x 1.2 + 30 x 37 / 50 = 564 + 22.2
        Assert.Equal((586, 469, 148, 100), (Aki.Str, Aki.Vit, Aki.Tec, Aki.Men));
        Assert.Equal((586, 469, 148, 100), (Aki.TotalStr, Aki.TotalVit, Aki.TotalTec, Aki.TotalMen));
        Assert.Equal("Akija CHARA_DISP_RANK_TEXT 2", Aki.Name);
        Assert.Equal("Aki", new CharaData(1).Name);
        Assert.Equal(8, Aki.UniqueSkillId);
        Assert.Equal(9, new CharaData(1).UniqueSkillId);
    }

    [Fact]
    public void ADishCountsForWhoWearsIt()
    {
        Aki.FoodsEquip(200);
        // the dish gives 15 to each and 10 more to strength, half as much again as a favourite, nine tenths of it when worn
        Assert.Equal((37, 22, 22, 22), (Aki.FoodStr, Aki.FoodVit, Aki.FoodTec, Aki.FoodMen));
        Assert.Equal((619, 488, 167, 119), (Aki.TotalStr, Aki.TotalVit, Aki.TotalTec, Aki.TotalMen));
        Assert.Equal((1828, 928, 183, 83), (Aki.Hp, Aki.Atk, Aki.SkillPower, Aki.Def));
        // 1 + 0.5 x 3 / 10 + 0.2 x 4 / 8 + 0.05 = 1.3; x 1393 x 2
        Assert.Equal(3621, Aki.CombatPower);
        Assert.Equal(905, Aki.SummonCost);
        Assert.Equal(25, UserData.Foods[200].DispStr);
    }

    [Fact]
    public void FusionAndSale()
    {
        // (0.1 x 36 x 100 + 100) x 1.5 x 1.25 = 862.5; the same element gives half as much again
        Assert.Equal(862, Aki.MixExp((int)Id.ELEMENT.BLUE));
        Assert.Equal(1293, Aki.MixExp((int)Id.ELEMENT.RED));
        Assert.Equal(52, GameUtil.CharaSellMoney([100, 999]));
        var dish = UserData.Foods[200];
        Assert.Equal(120, GameCalc.CalcFoodMixExp(dish, new FoodData(6)));
        Assert.Equal(80, GameCalc.CalcFoodMixExp(dish, new FoodData(7)));
    }

    [Fact]
    public void ACardIsWorthAShareOfItsTeam()
    {
        UserData.Chara.SetData(new Api.CommonCharaResultData { uid = 101, cid = 2, lv = 0 });
        UserData.Card.SetData([new Api.CommonCardResultData { uid = 1, cid = 1 }, new Api.CommonCardResultData { uid = 2, cid = 2 }]);
        UserData.Deck.SetData([World.Deck(10, 0, 100, cards: [1, 2]), World.Deck(11, 1, 100, [101])]);
        // without a dish: 1.25 x 1303 x 2 = 3257.5
        Assert.Equal(3257, UserData.Deck[10].CharaCombatPowerAvg);
        Assert.Equal((1628, 814), (UserData.Card[1].CombatPower(10), UserData.Card[1].SummonCost(10)));
        Assert.Equal(3257, UserData.Card[2].CombatPower(10)); // no rarity, no share
        Assert.Equal(3257 + 1628 + 3257, UserData.Deck[10].TotalFightPower);
        Assert.Equal((3257 + 200) / 2f, UserData.Deck[11].CharaCombatPowerAvg);
    }

    [Theory]
    [InlineData(5, 1.5f)] // the favourite, although a pair of tags would give 1.6
    [InlineData(6, 1.6f)]
    [InlineData(7, 1f)]
    public void TheBestReasonCounts(int food, float factor)
    {
        Assert.Equal(factor, MasterData.Foods[food].CheckFavorite(1));
        Assert.Equal(1f, MasterData.Foods[food].CheckFavorite(-1));
    }

    [Fact]
    public void AnOpenSkillTakesThePlaceOfAnEarlierOne()
    {
        var dish = UserData.Foods[200];
        dish.Lv = 4;
        Assert.Equal((12, 0), (dish.GetEnableSkillId(0), dish.GetEnableSkillId(2)));
        Assert.Equal(12, dish.SkillSlot(0)!.id);
        dish.Lv = 5;
        Assert.Equal((0, 13), (dish.GetEnableSkillId(0), dish.GetEnableSkillId(2)));
        Assert.Equal(13, dish.SkillSlot(0)!.id);
        Assert.Null(dish.SkillSlot(1)); // its skill has no row
        Assert.Equal((false, 0, null, ""), (dish.GetEnableSkill(3), dish.SkillOpenRank(-1), dish.Skill(3), dish.SkillOpenRankText(3)));
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(599, 5)]
    [InlineData(601, 10)]
    [InlineData(1200, 10)]
    public void EveryStepBegunCosts(float seconds, int price) => Assert.Equal(price, GameCalc.CalcTimeShortCurrency(seconds));

    [Fact]
    public void NobodyHasMoreThanTheMostPossible()
    {
        // the first of the two with the highest start: 100 to 1100 at rank 3, and 50 of its own; 0.37 of the way
        Assert.Equal((int)(470 * 1.2f + 50 * 37 / 50f), GameCalc.LvParamMax_Str(37));
    }
}
