using Id;
using Tables = PlayHost.World;

namespace Server.Tests;

/// <summary>What things cost and bring: the game reckons with the same.</summary>
public class ChargeTests
{
    [Fact]
    public void BrewingTakesWhatTheGameTakes()
    {
        using var game = new ServerHost();
        game.Enter();
        var building = UserData.Building.Values.First();
        MaterialData[] materials = [.. new[]
        {
            CONSTANTS.TUTORIAL_MATERIAL_SET_ID1, CONSTANTS.TUTORIAL_MATERIAL_SET_ID2, CONSTANTS.TUTORIAL_MATERIAL_SET_ID3,
        }
            .Select(id => UserData.Material.GetByMasterId(MasterData.Constants[id]))!];
        var price = GameCalc.CalcBrewPrice(materials.Sum(material => (int)material.Mst.rarity) + building.TotalQuality, building.PriceMag);
        var left = materials.Select((material, slot) => material.Quantity - building.GetConsumption(slot)).ToArray();
        var credit = UserData.Player.Credit - price;
        var soul = MasterData.Constants[CONSTANTS.SAKE_SOUL_ITEM_ID];
        var souls = UserData.Item.GetByMasterId(soul)!.Quantity - 1;

        Assert.Single(game.Ask(new ApiTutorialBuildingWorkStart(building.UID, [.. materials.Select(material => material.UID)])).workings);
        Assert.EndsWith(
            "building",
            game.Refused(new ApiTutorialBuildingWorkStart(building.UID, [.. materials.Select(material => material.UID)])));
        game.LogIn();
        Assert.True(price > 0 && UserData.Building[building.UID].IsOperation);
        Assert.Equal((credit, souls), (UserData.Player.Credit, UserData.Item.GetByMasterId(soul)!.Quantity));
        Assert.Equal(left, materials.Select(material => UserData.Material[material.UID].Quantity));
    }

    [Fact]
    public void TheTutorialSummonsNewFacesWhileThereAreAny()
    {
        using var game = new ServerHost();
        game.Enter(tutorial: true).With(a => a.Sake(1, 10));
        var sake = UserData.Sake.Values.First();
        var strangers = Odds.Summon(sake.Mst).Select(row => row.Chara.id)
            .Except(UserData.Chara.Values.Select(chara => chara.CharaId))
            .ToArray();

        Assert.Equal(strangers.Order(), strangers.Select(_ => Summon()).Order());
        Assert.Contains(Summon(), Odds.Summon(sake.Mst).Select(row => row.Chara.id));

        int Summon() => game.Ask(new ApiCharacterSummon(sake.UID, 1)).charas[0].cid;
    }

    /// <summary>Whichever request asks for it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyTheRerollThatTheTutorialForcesIsAlwaysLucky(bool asTutorial)
    {
        using var game = new ServerHost();
        game.Enter(tutorial: true).With(account => account.Currency(9999));
        var chara = game.Ask(new ApiCharacterSummon(UserData.Sake.Values.First().UID, 1)).charas[0];

        Assert.True(NothingFalls());
        Assert.Contains(false, Enumerable.Range(0, 10).Select(_ => NothingFalls()));

        bool NothingFalls()
        {
            var before = chara;
            chara = asTutorial
                ? game.Ask(new ApiTutorialReroll(chara.uid, 0)).chara
                : game.Ask(new ApiIndividualValueReroll(chara.uid, 0)).chara;
            return chara.str >= before.str && chara.vit >= before.vit
                && chara.tec >= before.tec && chara.men >= before.men;
        }
    }

    [Fact]
    public void AGiftOfTheTutorialComesOnce()
    {
        using var game = new ServerHost();
        game.Enter();
        var gift = MasterData.TutorialItems.Keys.First();
        var first = game.Ask(new ApiTutorialItem(gift));
        GameUtil.AddItemData(first.reward);
        var held = Held();
        var second = game.Ask(new ApiTutorialItem(gift));
        Assert.Equal((true, false, null), (first.success, second.success, second.reward));
        game.LogIn();
        Assert.Equal(held, Held());

        static (int, int, int, int) Held() =>
            (UserData.Player.Credit, UserData.Item.Values.Sum(item => item.Quantity),
                UserData.Material.Values.Sum(material => material.Quantity), UserData.Sake.Values.Sum(sake => sake.Quantity));
    }

    [Fact]
    public void StaminaIsRecoveredForCurrencyOrAnItem()
    {
        MasterData.Build(Tables.File(file => file.ExpUser = [new() { id = 1, stamina = 10 }],
            (CONSTANTS.STAMINA_RECOVER_MINUTE, 5), (CONSTANTS.MAX_STAMINA_OVERFLOW, 45),
            (CONSTANTS.STAMINA_DISCOUNT_COUNT, 1), (CONSTANTS.STAMINA_DISCOUNT_PRICE, 10),
            (CONSTANTS.STAMINA_PRICE, 25), (CONSTANTS.STAMINA_RECOVER_SUPER_ITEM, 5),
            (CONSTANTS.STAMINA_RECOVER_SUPER, 30), (CONSTANTS.STAMINA_RECOVER_HYPER_ITEM, 6), (CONSTANTS.STAMINA_RECOVER_HYPER, 50)));
        var account = new Account
        {
            Stamina = 2,
            StaminaNext = Tables.Noon.AddMinutes(1),
            Free = 100,
            Items = [new() { uid = 7, iid = 5, qty = 2 }, new() { uid = 8, iid = 6, qty = 1 }, new() { uid = 9, iid = 1, qty = 1 }],
        };
        using var turn = new Turn(null!, new Seat(1, 8) { Account = account, Replies = [] }, null!, Tables.Noon);

        Assert.Equal((10, 1, 90), Pay());
        var whenFull = AccountOperations.RecoverStamina(turn, new() { item_uid = -1 });
        Assert.Equal((10, 1, 90), (whenFull.stamina.stamina, whenFull.stamina.recover_count, account.Free));
        Stamina.Set(account, 0, Tables.Noon);
        Assert.Equal((10, 2, 65), Pay());

        var byItem = AccountOperations.RecoverStamina(turn, new() { item_uid = 7 });
        Assert.Equal((40, 1, null), (byItem.stamina.stamina, byItem.item!.qty, byItem.currency));
        foreach (var uid in new[] { 7, 8 })
            Assert.Equal(40, AccountOperations.RecoverStamina(turn, new() { item_uid = uid }).stamina.stamina);
        foreach (var uid in new[] { 9, 10 }) Assert.Throws<Refusal>(() => AccountOperations.RecoverStamina(turn, new() { item_uid = uid }));
        Assert.Equal([1, 1, 1], account.Items.Select(item => item.qty));

        (int Stamina, int Times, int Left) Pay()
        {
            var result = AccountOperations.RecoverStamina(turn, new() { item_uid = -1 });
            Assert.Null(result.item);
            return (result.stamina.stamina, result.stamina.recover_count, result.currency!.free);
        }
    }

    [Fact]
    public void AnAdventureIsPlayedOnce()
    {
        MasterData.Build(Tables.File(file =>
            file.Adventure = [new() { id = 3, item_type_id = ITEM_TYPES.CREDIT, quantity = 70 }, new() { id = 4, target_id = 7 }]));
        var account = new Account();
        using var turn = new Turn(null!, new Seat(1, 8) { Account = account, Replies = [] }, null!, Tables.Noon);
        Assert.Equal(70, Progress.CompleteAdventure(turn, new() { adv_id = 3 }).reward!.credit![0].qty);
        Assert.Throws<Refusal>(() => Progress.CompleteAdventure(turn, new() { adv_id = 4 }));
        account.ClearedQuests.Add(7);
        Assert.Equal([4], Stories.Pending(account));
        Assert.Null(Progress.CompleteAdventure(turn, new() { adv_id = 4 }).reward);
        Assert.Throws<Refusal>(() => Progress.CompleteAdventure(turn, new() { adv_id = 3 }));
    }
}
