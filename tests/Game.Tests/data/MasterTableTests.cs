/*
 * Checks the lookups and small calculations of the master tables, each on a handful of rows made
 * for the case. A test passes the rows and any constants to World.Begin, which fills the static
 * MasterData tables, and then asks the table or a single row. Rows that need no table are created
 * directly. Most cases sit on a boundary, such as the last value before a step, a missing row or
 * an empty table, because that is where the answers change.
 */
namespace Game.Tests.Data;

public class MasterTableTests
{
    [Fact]
    public void RowsKeepTheOrderOfTheFile()
    {
        World.Begin(file => file.Items = [new() { id = 3 }, new() { id = 1 }, new() { id = 2 }]);
        Assert.Equal([3, 1, 2], MasterData.Item.Keys);
        Assert.Equal([3, 1, 2], MasterData.Item.Values.Select(row => row.id));
        Assert.Equal([1, 2, 3], MasterData.Item.SortedValues.Select(row => row.id));
        Assert.Equal([3, 2, 1], MasterData.Item.SortedValuesDesc.Select(row => row.id));
        // GetIndex counts positions in the file's order, so 0 gives the row with id 3, not the
        // lowest id.
        Assert.Equal((3, 3), (MasterData.Item.GetIndex(0).id, MasterData.Item.Count));
    }

    [Fact]
    public void AnAbsentIdFails()
    {
        World.Begin();
        Assert.Throws<KeyNotFoundException>(() => MasterData.Item[7]);
        Assert.Throws<KeyNotFoundException>(() => MasterData.Constants[7]);
        Assert.Throws<KeyNotFoundException>(() => MasterData.TextSystem[7]);
    }

    /// <summary>
    /// A level begins exactly at its exp: 49 is still level 1 and 50 is level 2. Below the 10 of
    /// the first row the level is 0, and beyond the last row it stays at 3. The rows are given out
    /// of order, so the result may not depend on their place in the file.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(49, 1)]
    [InlineData(50, 2)]
    [InlineData(200, 3)]
    [InlineData(9999, 3)]
    public void ALevelIsReachedWithItsExperience(int exp, int lv)
    {
        World.Begin(file => file.ExpChara =
        [
            new() { id = 3, exp = 150 },
            new() { id = 1, exp = 10 },
            new() { id = 2, exp = 50 },
        ], (Id.CONSTANTS.CHARA_LEVEL_MAX, 3));
        Assert.Equal(lv, MasterData.ExpChara.GetLv(exp));
    }

    [Fact]
    public void TheGaugeFillsUpToTheNextLevel()
    {
        World.Begin(file => file.ExpUser = [new() { id = 1, exp = 10 }, new() { id = 2, exp = 50, stamina = 20 }],
            (Id.CONSTANTS.USER_LEVEL_MAX, 2));
        // The share is measured between the two levels' exp: 30 gives (30 - 10) / (50 - 10) = .5.
        // Values of 0 and 99 lie outside the span and are held to 0 and 1.
        Assert.Equal([0, .5f, 1], new[] { 0, 30, 99 }.Select(exp => MasterData.ExpUser.GetPer(1, exp)));
        // At the highest level there is no next row to fill towards, so the gauge is full whatever
        // the exp, and the next exp stays at that level's own 50.
        Assert.Equal(1, MasterData.ExpUser.GetPer(2, 0));
        Assert.Equal((50, 50), (MasterData.ExpUser.GetNextExp(1), MasterData.ExpUser.GetNextExp(2)));
        Assert.Equal(20, MasterData.ExpUser.GetStamina(5)); // a level without a row has the most there is
    }

    [Fact]
    public void ADishMayEndItsCurveEarly()
    {
        World.Begin(file => file.ExpFood = [new() { id = 1 }, new() { id = 2, exp = 10 }, new() { id = 3, exp = 20 }]);
        // The second argument is the highest level this dish may reach: 99 exp is enough for level
        // 3, but with a limit of 2 it ends there. At that limit GetNextExp gives level 2's own 10.
        Assert.Equal((1, 3, 2), (MasterData.ExpFood.GetLv(5, 2), MasterData.ExpFood.GetLv(99, 3), MasterData.ExpFood.GetLv(99, 2)));
        Assert.Equal(10, MasterData.ExpFood.GetNextExp(2, 2));
    }

    [Fact]
    public void IndividualValuesFallIntoBands()
    {
        World.Begin(file => file.IndividualValueTables =
        [
            new() { id = 1, rarity = Id.RARITY.RARE_1, max = 10, status_line = 20 },
            new() { id = 2, rarity = Id.RARITY.RARE_2, max = 20, status_line = 40 },
            new() { id = 3, rarity = Id.RARITY.RARE_4, max = 40, status_line = 80 },
        ]);
        // status_line is the highest sum that still belongs to a band: 20 is in the first, 21 in
        // the second. No row has rarity 3, so the third band is rarity 4 up to 80, and 81 lies
        // above every line and gives 5.
        Assert.Equal([1, 2, 4, 5], new[] { 20, 21, 80, 81 }.Select(sum => (int)MasterData.IdvValue.CheckRarity(sum)));
        // Without a row for rarity 3, the next higher one answers, here rarity 4 with 40.
        Assert.Equal(40, MasterData.IdvValue.GetStatusMax(Id.RARITY.RARE_3));
        Assert.Equal(40, MasterData.IdvValue.GetStatusMax(Id.RARITY.RARE_5)); // nobody has it: the most there is
        World.Begin();
        // With no rows at all there is no highest value to fall back on, so the answer is 0.
        Assert.Equal(0, MasterData.IdvValue.GetStatusMax(Id.RARITY.RARE_1));
    }

    [Fact]
    public void RankUpMaterialsMayDependOnTheElement()
    {
        World.Begin(file =>
        {
            // The first slot names its material directly. The second names group 5, and the
            // material comes from the row of RankMaterial that has both this group and the
            // character's element.
            file.CharaRankUpMaterials = [new()
            {
                id = 1,
                chara_id = 7,
                rank = 2,
                type_1 = Id.RANK_MATERIAL_TYPE.MATERIAL,
                material_id_1 = 30,
                material_count_1 = 4,
                type_2 = Id.RANK_MATERIAL_TYPE.RANK_UP_MATERIAL,
                material_id_2 = 5,
            }];
            file.RankMaterial =
            [
                new() { id = 1, rank_material_group = 5, element_id = Id.ELEMENT.RED, material_id = 31 },
                new() { id = 2, rank_material_group = 5, element_id = Id.ELEMENT.BLUE, material_id = 32 },
            ];
        });
        var row = MasterData.CharaRankUpMaterials[7, 2];
        // Slot 0 gives 30 whatever the element, and slot 1 gives 32 for blue. An unused slot and a
        // slot number outside the row both give -1 rather than an exception.
        Assert.Equal(
            [30, 32, -1, -1, -1],
            new[] { 0, 1, 2, 4, -1 }.Select(slot => row!.MaterialId(slot, (int)Id.ELEMENT.BLUE)));
        Assert.Equal(-1, row!.MaterialId(1, (int)Id.ELEMENT.WHITE)); // the group knows no such element
        Assert.Equal((4, -1), (row.Count(0), row.Count(4)));
        Assert.Null(MasterData.CharaRankUpMaterials[7, 3]);
    }

    [Fact]
    public void NoTagIsNoTag()
    {
        // 0 marks an empty tag field. If it counted as a tag, any two rows with a free field would
        // match. Real tags match across fields, as tag_2 does with tag_4 here.
        Assert.False(new MasterChara.Items { tag_1 = 0 }.CheckTag(0));
        Assert.False(new MasterFoods.Items().CheckTagMatch(new MasterFoods.Items()));
        Assert.True(new MasterFoods.Items { tag_2 = 7 }.CheckTagMatch(new MasterFoods.Items { tag_4 = 7 }));
    }

    [Theory]
    [InlineData(99, 2, false)]
    [InlineData(100, 2, true)]
    [InlineData(100, 1, false)]
    public void CookingTakesCreditAndMaterials(int credit, int held, bool can)
    {
        var dish = new MasterFoods.Items
        {
            make_credit = 100,
            material_id_1 = 5,
            material_count_1 = 2,
            material_id_2 = -1,
            material_count_2 = 9,
        };
        Assert.Equal(can, dish.CheckCreate(credit, (id, count) => id == 5 && held >= count));
    }

    [Fact]
    public void EnemiesFollowTheirQuest()
    {
        World.Begin(file =>
        {
            file.Quest = [new() { id = 4, rank_mag = 1.5f }];
            file.Enemy = [new() { id = 1, hp_0 = 300, hp_100 = 1001 }];
        });
        // 1001 times the quest's 1.5 is 1501.5, and the fraction is cut off. Quest 99 has no row,
        // so the base value of 300 stays as it is.
        Assert.Equal((1501, 300), (MasterData.Enemy[1].Hp(100, 4), MasterData.Enemy[1].Hp(0, 99)));
    }

    [Fact]
    public void WavesAndFlagsBelongToTheirQuest()
    {
        World.Begin(file =>
        {
            // Wave 2 is listed before wave 1, so a wave has to be found by its wave_number and not
            // by its position.
            file.QuestWave =
            [
                new() { id = 70, quest = 4, wave_number = 2 },
                new() { id = 71, quest = 4, wave_number = 1 },
                new() { id = 72, quest = 5, wave_number = 1 },
            ];
            file.Flags =
            [
                new() { id = 1, type = Id.FLAG_TYPES.REVIEW_OPEN, param_1 = 4 },
                new() { id = 2, type = Id.FLAG_TYPES.AREA_OPEN, param_1 = 4 },
            ];
            // The first row costs no currency and is the one that FreeCount counts.
            file.RewardSelectCost = [new() { id = 1 }, new() { id = 2, currency = 5 }];
        });
        Assert.Equal(
            (71, 2, 0),
            (MasterData.Wave[4, 1]!.id, MasterData.Wave.GetWaveCount(4), MasterData.Wave.GetWaveCount(9)));
        Assert.Null(MasterData.Wave[4, 3]);
        Assert.Equal(
            (2, -1, 1),
            (MasterData.Flag.CheckAreaOpen(4), MasterData.Flag.CheckAreaOpen(5), MasterData.RewardSelectCost.FreeCount()));
    }

    /// <summary>
    /// A rarity without its own row takes the price of the next higher one: 5 is charged like 6.
    /// Above the last row the last price holds, but below the first row the price is 0 rather than
    /// 100.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(4, 150)]
    [InlineData(5, 300)]
    [InlineData(9, 300)]
    public void ABrewCostsByItsRarity(int rarity, int price)
    {
        World.Begin(file => file.SakeRarityTables =
            [
                new() { id = 1, total_rarity = 3, make_price = 100 },
                new() { id = 2, total_rarity = 4, make_price = 150 },
                new() { id = 3, total_rarity = 6, make_price = 300 },
            ]);
        Assert.Equal(price, MasterData.SakeRarityTables.GetMakePrice(rarity));
        // The reduced price is cut to a whole number after the multiplication.
        Assert.Equal((int)(price * .9f), GameCalc.CalcBrewPrice(rarity, .9f));
    }

    [Fact]
    public void EmptyTablesAnswerWithNothing()
    {
        World.Begin();
        Assert.Equal((0, ""), (MasterData.SakeRarityTables.GetMakePrice(5), MasterData.SakeKnowledge.GetRandom()));
        Assert.Equal(-1, new MasterEventTop.Items().GetRandomIndex());
        // The answer is the number in the field's name, and the empty fields around it are passed
        // over. With no field filled it is -1.
        Assert.Equal(2, new MasterEventTop.Items { chara_2 = 5 }.GetRandomIndex());
    }

    /// <summary>
    /// The row with the highest age_min that the age reaches applies: 18 falls under the limit of
    /// 20000. The sum must stay below pay_max, so 5000 is refused at 15. The third row has no
    /// pay_max, which means no limit. An age of -1 reaches no row and is refused.
    /// </summary>
    [Theory]
    [InlineData(15, 4999, true)]
    [InlineData(15, 5000, false)]
    [InlineData(18, 19999, true)]
    [InlineData(30, 9999999, true)]
    [InlineData(-1, 1, false)]
    public void TheYoungPayLess(int age, int pay, bool allowed)
    {
        World.Begin(file =>
            file.PayLimit =
            [
                new() { id = 1, pay_max = 5000 },
                new() { id = 2, age_min = 16, pay_max = 20000 },
                new() { id = 3, age_min = 20 },
            ]);
        Assert.Equal(allowed, MasterData.PayLimit.CheckPay(age, pay));
    }

    /// <summary>
    /// Both ends are exclusive, so an event that begins or ends at this very moment isn't active.
    /// The rest is counted to the finish even before the event is active, and it doesn't go below
    /// zero.
    /// </summary>
    [Theory]
    [InlineData(-10, 10, true, 10)]
    [InlineData(0, 10, false, 10)] // begins now
    [InlineData(-10, 0, false, 0)] // ends now
    [InlineData(-10, -5, false, 0)]
    public void AnEventRunsBetweenItsTimes(int start, int finish, bool active, int rest)
    {
        World.Begin();
        var row = new MasterEventSchedule.Items { start_at = World.At(start), finish_at = World.At(finish) };
        Assert.Equal((active, TimeSpan.FromMinutes(rest)), (row.IsActive, row.RestTime));
    }

    [Theory]
    [InlineData(22, "ja GAME_STR {0}")]
    [InlineData(10, "en GAME_STR")]
    public void TextsComeInTheLanguageOfTheSave(int language, string text)
    {
        // Build picks the language while it fills the text table, so the save must be set first.
        SaveLoad.Data = new() { Language = language };
        MasterData.Build(World.File());
        Assert.Equal(text, MasterData.TextSystem[Id.SYSTEM_TEXT.GAME_STR]);
    }

    [Fact]
    public void AnyLineOfASituationMaySpeak()
    {
        World.Begin(file =>
            file.Voice =
            [
                new() { id = 1, chara = 5, type = 2 },
                new() { id = 2, chara = 5, type = 2 },
                new() { id = 3, chara = 5, type = 3 },
            ]);
        // Any of them, but none twice running.
        var said = Enumerable.Range(0, 60).Select(_ => MasterData.Voice[5, 2].id).ToArray();
        Assert.Equal([1, 2], said.Distinct().Order());
        // Pairs each line with the one that follows it, so any immediate repeat shows up as an
        // equal pair.
        Assert.DoesNotContain(said.Zip(said.Skip(1)), pair => pair.First == pair.Second);
        Assert.Equal(
            (true, false, false),
            (MasterData.Voice.IsExist(5, 3), MasterData.Voice.IsExist(5, 4), MasterData.Voice.IsExist(6, 2)));
        // The list is keyed by type: the two lines of type 2 share one entry.
        Assert.Equal([2, 3], MasterData.Voice.GetVoiceList(5).Keys);
    }
}
