using Kind = Id.ITEM_TYPES;

namespace Game.Tests.Items;

/// <summary>The popups that tell what a thing is.</summary>
public class DetailTests
{
    const int Rice = 1, Bell = 2;

    static int Arms => MasterData.Arms.Values[0].id;

    static int Sake => MasterData.Sake.Values[0].id;

    static int Card => MasterData.Card.Values[0].id;

    /// <summary>A dish with a skill that level 1 has not opened.</summary>
    static int Dish => MasterData.Foods.Keys.First(id => new FoodData(id) is var dish && dish.Skill(1) != null && !dish.GetEnableSkill(1));

    /// <summary>The count on the icon of the open popup.</summary>
    static string? Count => Shown.Text("Text");

    static string? Name => ((string[])["ItemNameText", "ArmsNameText", "BorderCardNameText", "CookingNameText"])
        .Select(Shown.Text).Single(text => text != null);

    static GameHost WithGoods() => GameHost.AtHome(with: account =>
        account.Material(Rice, 7).Item(Bell, 8).Sake(Sake, 9).Arms(Arms, 3).Card(Card).Food(Dish));

    [Fact]
    public void EveryKindHasItsPopupByIdByUidAndAsAQuestReward()
    {
        using var game = WithGoods();
        var texts = MasterData.TextSystem;
        var rice = MasterData.Material[Rice].name;
        var bell = MasterData.Item[Bell].name;
        var sake = MasterData.Sake[Sake].name;
        var arms = MasterData.Arms[Arms].name;
        var card = MasterData.Card[Card].name;
        var dish = MasterData.Foods[Dish].name;
        var drops = texts[Id.SYSTEM_TEXT.GAME_CURRENCY];
        var coins = texts[Id.SYSTEM_TEXT.GAME_CREDIT];
        var heldDish = UserData.Foods.Values.Last();
        var heldCard = UserData.Card.Values.Last();
        var material = Reward(Kind.MATERIAL);
        var exp = MasterData.QuestReward.Values.First(row => row.category == Id.REWARD_CATEGORY.EXP);

        (string Case, Action<Action> Open, string Name, string Count)[] cases =
        [
            ("arms", ById(Kind.ARMS, Arms, -1), arms, "3"),
            ("material", ById(Kind.MATERIAL, Rice, -1), rice, "7"),
            ("material-counted", ById(Kind.MATERIAL, Rice, 5), rice, "5"),
            ("sake", ById(Kind.SAKE, Sake, -1), sake, "9"),
            ("item-not-held", ById(Kind.ITEM, 9, -1), MasterData.Item[9].name, "0"),
            ("item-unknown", ById(Kind.ITEM, 99999, 1), "", null),
            ("paid", ById(Kind.PAY_CURRENCY, 0, 60), drops, "60"),
            ("currency", ById(Kind.FREE_CURRENCY, 0, -1), drops, null),
            ("credit", ById(Kind.CREDIT, 0, 500), coins, "500"),
            ("dish", ById(Kind.FOOD, Dish, -1), dish, null),
            ("card", ById(Kind.CARD, Card, -1), card, null),
            ("set", ById(Kind.ITEM_SET, 1, 2), MasterData.ItemSets[1].name, "2"),
            ("stamina", ById(Kind.STAMINA, 0, 30), texts[Id.SYSTEM_TEXT.GAME_STAMINA], "30"),
            ("boost", ById(Kind.BOOST, 1, 1), null, null),
            ("held-arms", ByUid(Kind.ARMS, UserData.Arms.GetByMasterId(Arms)!.UID), arms, null),
            ("held-material", ByUid(Kind.MATERIAL, UserData.Material.GetByMasterId(Rice)!.UID), rice, "7"),
            ("held-sake", ByUid(Kind.SAKE, UserData.Sake.GetByMasterId(Sake)!.UID), sake, "9"),
            ("held-item", ByUid(Kind.ITEM, UserData.Item.GetByMasterId(Bell)!.UID), bell, "8"),
            ("held-credit", ByUid(Kind.CREDIT, 0), coins, null),
            ("held-dish", ByUid(Kind.FOOD, heldDish.UID), dish, null),
            ("held-card", ByUid(Kind.CARD, heldCard.UID), card, null),
            ("held-stamina", ByUid(Kind.STAMINA, 0), null, null),
            ("reward", AsReward(material.id, true), MasterData.Material[material.item_id].name, $"{material.quantity}"),
            ("reward-uncounted", AsReward(material.id, false), MasterData.Material[material.item_id].name, null),
            ("reward-exp", AsReward(exp.id, true), texts[Id.SYSTEM_TEXT.GAME_EXPUP], $"{exp.quantity}%"),
        ];
        foreach (var (name, open, title, count) in cases)
        {
            var ends = new List<bool>();
            open(() => ends.Add(DialogDetail.Active));
            if (title != null)
            {
                game.Layer("CloseButton");
                Assert.Equal((name, title, count, true), (name, Name, Count, DialogDetail.Active));
                if (!name.Contains('-')) game.Keep("detail-" + name);
                game.Tap("CloseButton").UntilClosed().Step();
            }
            // The flag is cleared after the caller's action.
            Assert.Equal([true], ends);
            Assert.False(DialogDetail.Active, name);
        }
        Assert.False(heldDish.IsNew || heldCard.IsNew);

        static Action<Action> ById(Kind kind, int id, int count) => end => DialogDetail.Open(kind, id, end, count);
        static Action<Action> ByUid(Kind kind, long uid) => end => DialogDetail.OpenUID(kind, uid, end);
        static Action<Action> AsReward(int row, bool counted) => end => DialogDetail.OpenByQuestReward(row, end, counted);
        static MasterQuestReward.Items Reward(Kind kind) =>
            MasterData.QuestReward.Values.First(row => MasterData.RewardCategory[(int)row.category].item_type == kind);
    }

    [Fact]
    public void APopupStaysWhenTheFingerThatOpenedItLifts()
    {
        using var game = GameHost.AtHome();
        DialogDetail.Open(Kind.CREDIT, 0, null, 1);
        var close = Shown.Middle(game.Layer("CloseButton"));
        game.Tap("CloseButton").UntilClosed();

        game.Press(close);
        DialogDetail.Open(Kind.CREDIT, 0, null, 1);
        game.Until(() => CreditDetail.Instance.IsMain).Step(2);
        game.Release().Wait(1);
        Assert.True(CreditDetail.Instance.IsMain);
        game.Tap("CloseButton").UntilClosed();
    }

    [Fact]
    public void ADishGreysTheSkillsThatItsLevelHasNotOpened()
    {
        using var game = WithGoods();
        var dish = new FoodData(Dish);
        DialogDetail.Open(Kind.FOOD, Dish, null);
        game.Layer("CloseButton");
        Assert.Equal(
            ("", dish.Skill(1)!.name), (Shown.Text("CookingSkillName2"), Shown.Text("CookingSkillNameGray02")));
        Assert.Equal($"{dish.SkillOpenRank(1)}", Shown.Text("ReleaseLevel2"));
        var tags = Enumerable.Range(0, 4).Select(i => MasterData.SakeTags.ContainsKey(dish.Mst.Tag(i)));
        Assert.Equal(tags, Enumerable.Range(1, 4).Select(i => Shown.All($"TagPlate{i}").Length == 1));

        game.Tap("CookingSkillTapArea2").Until(() => GenericSkillDetail.Instance.IsMain).Keep("detail-skill");
        Assert.Equal(dish.Skill(1)!.name, Shown.Text("GeneralSkillNameText"));
        game.Tap("CloseButton").Until(() => GenericSkillDetail.Instance.IsEnd).Tap("CloseButton").UntilClosed();
    }

    [Fact]
    public void SkillsTellTheirValuesAndBearAMissingLevel()
    {
        using var game = GameHost.AtHome();
        var skill = MasterData.GenericSkill.Values.First(
            row => row.opt1 == Id.SKILL_TYPE.BUFF && row.text.Contains("{2}"));
        var growth = MasterData.GenericSkillParam[skill.id, 2]!.mag1;
        var worth = (int)MathF.Floor(growth * MasterData.Buff[skill.param1].opt1);
        Assert.Contains(skill.text.Split("{2}")[0] + worth, GenericSkillDetail.MakeText(skill.id, 2));
        Assert.Equal("", GenericSkillDetail.MakeText(skill.id, 999));

        var held = UserData.FavoriteChara;
        UniqueSkillDetail.OpenDetail(held!.UID, null);
        game.Layer("CloseButton");
        game.Keep("detail-unique-skill");
        Assert.Equal(GameUtil.GetUniqueSkillText(held.UID), Shown.Text("CharaSkillText"));
        Assert.Matches(@"^\d+\.\d秒$", Shown.Text("IntervalTime"));
        game.Tap("CloseButton").UntilClosed();

        UniqueSkillDetail.OpenDetail(new CharaData(held) { UID = -1, UniqueSkillLv = 999 }, null);
        game.Layer("CloseButton");
        Assert.Equal(
            (held.UniqueSkill.name, "999", ""),
            (Shown.Text("CharaSkillNameText"), Shown.Text("CharaSkillLv"), Shown.Text("CharaSkillText")));
        game.Tap("CloseButton").UntilClosed();

        var card = MasterData.BuildingParts.Values[0];
        SakeCardDetail.OpenDetail(card.id, null);
        game.Layer("CloseButton");
        game.Keep("detail-sake-card");
        Assert.Equal(card.name, Shown.Text("ItemNameText"));
    }

    [Fact]
    public void TheSummonButtonOfASakeLeavesNoPopupBehind()
    {
        using var game = WithGoods();
        var ended = false;
        DialogDetail.Open(Kind.SAKE, Sake, () => ended = true);
        game.Tap("TransitionButton").UntilScene("SakeBrewing").UntilIdle().Wait(1);

        Assert.Equal((false, false, false), (DialogDetail.Active, GameDialog.Active, ended));
        Assert.Equal(
            (MasterData.Sake[Sake].sake_group, (int)MasterData.Sake[Sake].rarity),
            (UISummonTop.SelectGroupId, UISummonTop.Rarity));
    }
}
