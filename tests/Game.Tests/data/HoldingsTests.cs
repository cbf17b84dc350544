/*
 * Checks how the player's holdings in UserData take in the records of server replies, and what
 * they answer afterwards. xUnit makes a new instance for each test, so the constructor lays out
 * the same small master tables and constants each time before a test body runs. A test then feeds
 * records through SetData or GameUtil.AddItemData, calls the operation in question and reads the
 * result back from the same static containers. Expected counts and key lists are complete, so a
 * test relies on beginning with empty containers. World builds the records and takes times as
 * minutes from its noon.
 */
using Network;

namespace Game.Tests.Data;

public class HoldingsTests
{
    public HoldingsTests() => World.Begin(file =>
    {
        file.Chara = [new() { id = 1, unique_skill_2 = 0, strength_0 = 10, strength_100 = 10 }, new() { id = 2 }];
        file.CharaRank = [new() { id = 1, coefficient = 1 }];
        file.Foods = [new() { id = 1 }];
        file.ExpUser = [new() { id = 1, stamina = 10 }];
        // The cooldown falls from 10 to 5 over 4 levels and the power rises from 10 to 20 over 5.
        // No level count is given for use_count or extra, so the test of arms can see these rest
        // at their starting values.
        file.Arms = [new()
        {
            id = 1,
            cooltime_0 = 10,
            cooltime_9 = 5,
            cooltime_lv = 4,
            power_0 = 10,
            power_9 = 20,
            power_lv = 5,
            use_count_0 = 3,
            use_count_9 = 8,
            extra_0 = 2.5f,
        }];
        // Both kinds share group 7 but differ in rarity, which lets a test look one up by group
        // and rarity and also add up the whole group.
        file.Sake =
        [
            new() { id = 1, sake_group = 7, rarity = Id.RARITY.RARE_2 },
            new() { id = 2, sake_group = 7, rarity = Id.RARITY.RARE_3 },
        ];
    },
        (Id.CONSTANTS.MAX_ITEM_COUNT, 999), (Id.CONSTANTS.MAX_MATERIAL_COUNT, 999), (Id.CONSTANTS.MAX_ARMS_COUNT, 99),
        (Id.CONSTANTS.MAX_STAMINA_OVERFLOW, 99), (Id.CONSTANTS.STAMINA_RECOVER_MINUTE, 3),
        (Id.CONSTANTS.DECK_CHARA_MIN, 1), (Id.CONSTANTS.DECK_CHARA_MAX, 3),
        (Id.CONSTANTS_FLOAT.COMBAT_POWER_COEFFICIENT, 1));

    [Fact]
    public void WhatAReplyLeavesOutStaysHeld()
    {
        Api.CommonCharaResultData[] first = [World.Chara(5), World.Chara(3), World.Chara(4)];
        UserData.Chara.SetData(first);
        // The same reply a second time must neither double the entries nor change their order.
        UserData.Chara.SetData(first);
        UserData.Chara[3].DeckNumber = 2;
        // This reply leaves out 5 and 4, which stay. Number 3 is updated in its old place and 9
        // goes to the end, hence 5, 3, 4, 9.
        UserData.Chara.SetData([World.Chara(9), new() { uid = 3, cid = 1, lv = 8 }]);
        Assert.Equal([5, 3, 4, 9], UserData.Chara.Keys);
        Assert.Equal((8, 2), (UserData.Chara[3].Lv, UserData.Chara[3].DeckNumber)); // the team is the client's own knowledge
        // The cast picks the array overload, as a bare null could also mean a single record. A
        // null reply and the removal of an unknown uid both leave the four entries alone.
        UserData.Chara.SetData(((Api.CommonCharaResultData[])null!)!);
        UserData.Chara.Remove(77);
        Assert.Equal(4, UserData.Chara.Count);
    }

    [Fact]
    public void SomeKindsAreReplacedWhole()
    {
        UserData.Challenge.SetData(new Api.CommonChallengeResultData { cid = 4, cnt = 1 });
        // Unlike a character, which keeps its DeckNumber through an update, a challenge becomes a
        // new object with each reply. A reference taken earlier therefore goes on showing the old
        // count.
        var held = UserData.Challenge[4];
        UserData.Challenge.SetData(new Api.CommonChallengeResultData { cid = 4, cnt = 2 });
        Assert.NotSame(held, UserData.Challenge[4]);
        Assert.Equal((2, 1), (UserData.Challenge[4].Count, UserData.Challenge.Count));
    }

    [Fact]
    public void NothingIsHeldUnderZeroAndLess()
    {
        // Add accepts the keys 0 and -1 without throwing, yet GetAllowNull answers null for them.
        // A second Add under 0 does throw, and so does the indexer for the absent key 5.
        UserData.Foods.Add(0, new FoodData(1));
        UserData.Foods.Add(-1, new FoodData(1));
        Assert.Null(UserData.Foods.GetAllowNull(0));
        Assert.Null(UserData.Foods.GetAllowNull(-1));
        Assert.Throws<KeyNotFoundException>(() => UserData.Foods[5]);
        Assert.Throws<ArgumentException>(() => UserData.Foods.Add(0, new FoodData(1)));
    }

    [Fact]
    public void ACopyGoesItsOwnWay()
    {
        UserData.Chara.SetData(World.Chara(1));
        UserData.Deck.SetData(World.Deck(1, 0, 1, [2], arms: [3]));
        var charas = UserData.Chara.Clone();
        var decks = UserData.Deck.Clone();
        // These two writes reach into an array and a list inside the copies. They would show up in
        // the held data if Clone shared the inner collections and copied just the outer objects.
        charas[1].GeneralSkillId[0] = 50;
        decks[1].CharaUIDs.Add(7);
        Assert.Equal(0, UserData.Chara[1].GeneralSkillId[0]);
        Assert.Equal([2], UserData.Deck[1].CharaUIDs);
        // Replace makes the edited copy the held state, so the member added to the copy now shows
        // in deck 1.
        UserData.Deck.Replace(decks);
        Assert.Equal([2, 7], UserData.Deck[1].CharaUIDs);
    }

    [Fact]
    public void TheLowestTeamCounts()
    {
        UserData.Chara.SetData([World.Chara(1), World.Chara(2), World.Chara(3)]);
        UserData.Chara[2].IsNew = UserData.Chara[3].IsNew = true;
        // number 1 is missing: that must hide no team behind it
        UserData.Deck.SetData([World.Deck(10, 3, 1, [2]), World.Deck(11, 2, 1, cards: [5]), World.Deck(12, 0, 9, [1])]);
        UserData.Card.SetData(new Api.CommonCardResultData { uid = 5, cid = 1 });
        UserData.Chara.UpdateDeckNumber();
        UserData.Card.UpdateDeckNumber();
        Assert.Equal([0, 3, -1], UserData.Chara.Values.Select(chara => chara.DeckNumber));
        Assert.Equal(2, UserData.Card[5].DeckNumber);
        // Being found in a team also clears the mark for new: character 2 loses it, while 3, which
        // is in no team, keeps it.
        Assert.Equal((false, true), (UserData.Chara[2].IsNew, UserData.Chara[3].IsNew));
        Assert.Null(UserData.FavoriteChara); // the leader of the first team isn't held
    }

    [Fact]
    public void ADishHasOneWearerAndAWearerOneDish()
    {
        UserData.Chara.SetData([World.Chara(1), World.Chara(2)]);
        UserData.Foods.SetData([
            new Api.CommonFoodResultData { uid = 10, fid = 1, ecuid = 1, isnew = true },
            new Api.CommonFoodResultData { uid = 11, fid = 1, ecuid = 2 },
        ]);
        // The replies name the wearer on the dish alone. This call carries the link over to the
        // characters, so it has to come after both containers are filled.
        UserData.Chara.UpdateFoodUID();
        Assert.Equal([10, 11], UserData.Chara.Values.Select(chara => chara.FoodUID));

        // Dish 10 moves from character 1 to character 2, and four values must change together:
        // character 1 is left with 0, character 2 holds 10, dish 10 names 2, and dish 11, which 2
        // wore before, is free again. Equipping also ends the dish's time as new.
        UserData.Chara[2].FoodsEquip(10);
        Assert.Equal([0, 10], UserData.Chara.Values.Select(chara => chara.FoodUID));
        Assert.Equal([2, 0], UserData.Foods.Values.Select(food => food.EquipCUID));
        Assert.False(UserData.Foods[10].IsNew);

        // Removing a wearer frees the dish, or it would go on naming a character that is no longer
        // held.
        UserData.Chara.Remove(2);
        Assert.Equal([0, 0], UserData.Foods.Values.Select(food => food.EquipCUID));
    }

    /// <summary>
    /// Beginning with members 3 and 5, a before of -1 appends the new uid, an after of -1 takes the
    /// old one out, and two real uids exchange in place so that the order of the slots is kept.
    /// </summary>
    [Theory]
    [InlineData(-1, 7, new long[] { 3, 5, 7 })]
    [InlineData(5, -1, new long[] { 3 })]
    [InlineData(3, 9, new long[] { 9, 5 })]
    public void SlotsOfATeamChange(long before, long after, long[] members)
    {
        var deck = new DeckData(World.Deck(1, 0, 1, [3, 5]));
        deck.ChangeCharaUIDs(before, after);
        Assert.Equal(members, deck.CharaUIDs);
    }

    [Fact]
    public void AMemberSwapsPlacesWithTheLeader()
    {
        var deck = new DeckData(World.Deck(1, 0, 1, [3, 5], arms: [11, 0, 12]));
        // The old leader 1 takes the slot that 5 leaves, so the team neither loses nor doubles a
        // member. Asking for 8, who isn't in the team, leaves the members as they are.
        deck.ChangeLeader(5);
        Assert.Equal(5, deck.LeaderUID);
        Assert.Equal([3, 1], deck.CharaUIDs);
        deck.ChangeLeader(8);
        Assert.Equal([3, 1], deck.CharaUIDs);
        // The arms are 11, 0, 12, and what is saved stops before the empty slot, so 12 isn't in
        // it.
        Assert.Equal([11], deck.SaveArmsUIDs);
        // Team sizes are tried on both sides of the limits 1 and 3 from the constructor. The
        // leader isn't counted among them.
        Assert.Equal(
            [false, true, true, false],
            new[] { 0, 1, 3, 4 }.Select(count => new DeckData(World.Deck(1, 0, 1, new long[count])).CanSave));
    }

    [Fact]
    public void ThePileHoldsAllButTheLeader()
    {
        var pile = new DeckData(World.Deck(1, 0, 1, [2, 3, 4, 5], [6, 7], [8])).Shuffle();
        // The order of the pile is random, so the uids are sorted before they are compared. Leader
        // 1 would make the first list differ if it were dealt in.
        Assert.Equal([2, 3, 4, 5], pile.Where(stuff => stuff.IsChara).Select(stuff => stuff.UID).Order());
        Assert.Equal([6, 7], pile.Where(stuff => stuff.IsCard).Select(stuff => stuff.UID).Order());
    }

    [Fact]
    public void ElementsAreCountedWithTheLeader()
    {
        UserData.Chara.SetData([World.Chara(1), World.Chara(2), World.Chara(3), World.Chara(4)]);
        // Characters 1 to 3 keep the element of their master row and 4 turns blue. The largest
        // group is then 3, a number that is reached just when the leader counts too.
        UserData.Chara[4].Element = (int)Id.ELEMENT.BLUE;
        UserData.Deck.SetData(World.Deck(1, 0, 1, [2, 3, 4]));
        Assert.Equal((3, 1), (UserData.Deck[1].GetElementMax(), UserData.Deck[1].GetElementCount((int)Id.ELEMENT.BLUE)));
    }

    [Fact]
    public void StacksTellTheirTotal()
    {
        UserData.Item.SetData(new Api.CommonItemResultData { uid = 1, iid = 8, qty = 1500, add = 3 });
        UserData.Material.SetData(new Api.CommonMaterialResultData { uid = 1, mid = 8, qty = 1500 });
        UserData.Sake.SetData([
            new Api.CommonSakeResultData { uid = 1, sid = 1, qty = 5 },
            new Api.CommonSakeResultData { uid = 2, sid = 2, qty = 2000 },
        ]);
        // Items and materials put the cap of 999 in different places: GetQuantity is capped for an
        // item and raw for a material, whose capped number is DispQuantity. The add of 3 isn't
        // added to qty, which is already the total.
        Assert.Equal((999, 1500), (UserData.Item.GetQuantity(8), UserData.Item[1].Quantity));
        Assert.Equal((1500, 999), (UserData.Material.GetQuantity(8), UserData.Material[1].DispQuantity));
        Assert.Equal((true, false), (UserData.Material.CheckHave(8, 1500), UserData.Material.CheckHave(8, 1501)));
        // For sake the stock must exceed the number asked for: with 5 held, 5 gives false and 4
        // gives true. Materials above accept an equal number.
        Assert.Equal((false, true), (UserData.Sake.CheckHave(1, 5), UserData.Sake.CheckHave(1, 4)));
        Assert.Equal((2, 2005), (UserData.Sake.GetByGroup(7, 3)!.UID, UserData.Sake.GetGroupNum(7)));

        UserData.Sake[1].Reduce(2);
        // 2000 plus int.MaxValue would wrap to a negative number, so the sum stops at
        // int.MaxValue.
        UserData.Sake[2].Add(int.MaxValue);
        Assert.Equal((3, int.MaxValue), (UserData.Sake.GetQuantity(1), UserData.Sake.GetQuantity(2)));
        // A record without qty carries 0, which sets the stack to nothing held.
        UserData.Item.SetData(new Api.CommonItemResultData { uid = 1, iid = 8 });
        Assert.Equal((false, 0), (UserData.Item.CheckHave(8), UserData.Item.GetQuantity(8)));
    }

    [Fact]
    public void ArmsGrowByTheirOwnLevels()
    {
        UserData.Arms.SetData(new Api.CommonArmResultData { uid = 1, aid = 1, cool = 1, pow = 5, qty = 120 });
        var arms = UserData.Arms[1];
        // At level 1 of 4 the cooldown is 10 - 5 * 1/4 = 8.75, and at level 2 it is 7.5. Power at
        // level 5 of 5 is 20, and one more step of 10/5 gives 22.
        Assert.Equal((8.75f, 7.5f), (arms.CoolTime, arms.NextCoolTime));
        Assert.Equal((20, 22), (arms.Power, arms.NextPower)); // goes on beyond the highest level
        Assert.Equal((3, 3, 2), (arms.UseCount, arms.NextUseCount, arms.Extra)); // without levels it stays as it begins
        Assert.Equal((99, 120), (arms.DispQuantity, arms.Quantity));
        // None and Max aren't kinds with a level, so both questions about them are answered with
        // 0.
        Assert.Equal(
            (5, 5, 0, 0),
            (arms.GetLv(ArmsLvType.Power), arms.GetLvMax(ArmsLvType.Power), arms.GetLv(ArmsLvType.None), arms.GetLvMax(ArmsLvType.Max)));
    }

    [Fact]
    public void TheBookKnowsWhatWasEverOwned()
    {
        const int Chara = (int)Id.ITEM_TYPES.CHARACTER;
        Assert.True(UserData.Library.CheckNew(Chara, 2));
        UserData.Chara.SetData(World.Chara(1, 2));
        UserData.Chara.SetData(World.Chara(2, 2));
        // The page for character 2 must outlast the removal of one that was held.
        UserData.Chara.Remove(1);
        Assert.False(UserData.Library.CheckNew(Chara, 2));
        Assert.False(UserData.Library.CheckNew((int)Id.ITEM_TYPES.CARD, 2)); // has no page
        // The list from the server overlaps with what is known already. Number 2 must not appear
        // twice.
        UserData.Library.SetData(new ApiUserLibraryList.ResultData { charas = [2, 3], materials = [9] });
        Assert.Equal([2, 3], UserData.Library.CharaIdList);
    }

    [Fact]
    public void GoodsOfAnActionGoWhereTheyBelong()
    {
        // Lists that are left out, an empty list and a null reply must all pass without effect.
        // Credit becomes 70, since qty is the new total and add just tells the gain. Of the two
        // stamina records the later one counts, hence 4.
        GameUtil.AddItemData(new Api.CommonReceiveResultData
        {
            credit = [new() { qty = 70, add = 20 }],
            currency = [],
            items = [new() { uid = 4, iid = 8, qty = 2 }],
            charas = [World.Chara(6)],
            stamina = [new() { stamina = 3, recover = World.At(1) }, new() { stamina = 4, recover = World.At(1) }],
        });
        GameUtil.AddItemData(null);
        Assert.Equal((70, 2, 1, 4), (UserData.Player.Credit, UserData.Item.GetQuantity(8), UserData.Chara.Count, UserData.Player.Stamina));
    }

    [Fact]
    public void ARestartForgetsEverythingButTheAccount()
    {
        UserData.UserID = "secret";
        UserData.Chara.SetData(World.Chara(1));
        var charas = UserData.Chara;
        UserData.OnDestroy();
        // Ending twice, and deleting a container that was taken before the end, must both go
        // through without an exception.
        UserData.OnDestroy();
        charas.Delete();
        Assert.Null(UserData.Player);
        UserData.Init();
        Assert.Equal((0, "secret"), (UserData.Chara.Count, UserData.UserID));
        // The account survives a restart by design of the test's claim, so it has to be emptied
        // here or it would reach the tests that follow.
        UserData.UserID = "";
    }
}
