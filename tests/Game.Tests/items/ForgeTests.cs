using Game.Tests.Play;
using static PlayHost.KitchenVisit;
using static PlayHost.Wording;

namespace Game.Tests.Items;

public sealed class ForgeTests
{
    const int Oar = 3001;
    const int Cannon = 3006;

    [Fact]
    public void EachValueIsRaisedAndOneToItsCapWithTheLastPieceAndCoin()
    {
        using var game = GameHost.AtHome(with: account =>
        {
            // One level of power, one of cool time, and all of the uses.
            var kind = MasterData.Arms[Cannon];
            MasterExpArms.Items[] costs =
            [
                MasterData.ExpArms[kind.power_grow, 1]!, MasterData.ExpArms[kind.cooltime_grow, 1]!,
                .. Enumerable.Range(1, kind.use_count_lv).Select(lv => MasterData.ExpArms[kind.use_count_grow, lv])!,
            ];
            account.AllArms(9).Arms(Cannon, costs.Sum(cost => cost.num)).Credit(costs.Sum(cost => cost.money));
        });
        var arms = UserData.Arms.Values.Single(stack => stack.ArmsId == Cannon);
        game.Tap("ArmsButton").UntilOn(Home.SubScene.ArmsList).TapEntry(5, Cell).Picture("ArmsList");
        game.Tap("ArmsStrengthenButton").UntilOn(Home.SubScene.ArmsMix).Picture("Forge");

        var power = arms.Power;
        game.Tap(Shown.All("PowerStButton")[0]).Until(() => Shows("Hammer"));
        game.Wait(.2f).Keep("Stroke1").Wait(.3f).Keep("Stroke2").Wait(.6f).Keep("Stroke3").CheckHoldings();
        Assert.Equal([$"+{arms.Power - power}", $"{arms.Power}"], Texts("Upvalue_1", "StatusPowerNum"));
        var coolTime = arms.CoolTime;
        Strike(game, 1);
        Assert.Equal(["", $"-{coolTime - arms.CoolTime:F1}"], Texts("Upvalue_1", "Upvalue_2"));
        Strike(game, 2);
        Assert.Equal(["1", Red(2)], Texts("StatusLvBefore", "StatusLvAfter"));
        Strike(game, 2).Wait(2.2f).Picture("ForgeSpent");

        Assert.Equal(
            (1, 1, 2, 0, 0), (arms.PowerLv, arms.CoolTimeLv, arms.UseCountLv, arms.Quantity, UserData.Player.Credit));
        Assert.Equal([Red(2), "--", ""], Texts("StatusLvBefore", "StatusLvAfter", "StatusResourceCredit"));
        Assert.Null(Shown.Find("PowerStButton"));

        // Enough pieces of another stack, but no credit: only that cost is red.
        game.Tap("ChangeButton").TapEntry(0, Cell).Sort("CooltimeTapArea").Picture("ArmsPicker").CloseBy("DecisionButton");
        var cost = MasterData.ExpArms[MasterData.Arms[Oar].use_count_grow, 1];
        Assert.Equal(
            [MasterData.Arms[Oar].name, $"{cost!.num}", Red(cost.money)],
            Texts("ArmsNameText", "StatusResourceArmsNum", "StatusResourceCredit"));

        // The list still has its own choice, and lists the used-up stack.
        game.Tap("ReturnButton").UntilOn(Home.SubScene.ArmsList);
        Assert.Equal([arms.Name, "0"], Texts("ArmsNameText", "PossessionNum"));
    }

    [Fact]
    public void TheListKeepsItsChoiceThroughASortAndPrintsTheKey()
    {
        using var game = GameHost.AtHome(with: account => account.AllArms(3));
        game.Tap("ArmsButton").TapEntry(5, Cell).Wait(.1f);
        var name = Shown.Text("ArmsNameText");
        game.Sort("CooltimeTapArea");
        Assert.Equal(name, Shown.Text("ArmsNameText"));
        Assert.Single(Shown.All("Select"));
        Assert.Equal(UserData.Arms.Values.Max(arms => arms.CoolTime).ToString("F1"), game.Entry(0, "ComText").String);
        RestTests.Rest(game);

        game.Tap(Shown.All("Select")[0]).Picture("ArmsListNoneChosen");
        Assert.Equal([Text(Id.SYSTEM_TEXT.ARMS_MENU_SELECT_MSG), "--"], Texts("ArmsNameText", "StatusPowerNum"));
        Assert.False(Shows("ArmsStrengthenButton"));
    }

    [Fact]
    public void AStackOfAnotherAccountCountsAsNone()
    {
        using var game = GameHost.AtHome();
        // As a challenge jumps here after a transfer of the account.
        UIArmsList.SelectUID = 77;
        HomeVisit.Scene.ChangeSubSceneHome(Home.SubScene.ArmsMix, MainMenu.eButtonType.None);
        game.UntilOn(Home.SubScene.ArmsMix).Picture("ForgeEmpty");
        Assert.Equal([Text(Id.SYSTEM_TEXT.ARMS_MENU_SELECT_MSG), null], Texts("ArmsNameText", "StatusLvBefore"));
        game.Tap("UnselectedFrame").TapEntry(0, Cell).CloseBy("DecisionButton");
        Assert.Equal(3, Shown.All("PowerStButton").Length);

        game.Tap("ReturnButton").UntilOn(Home.SubScene.ArmsList);
        Assert.Equal(MasterData.Arms[Oar].name, Shown.Text("ArmsNameText"));
    }

    [Theory]
    [InlineData(0, "..........")]
    [InlineData(9, "BBBBBBBBB.")]
    [InlineData(10, "BBBBBBBBBB")]
    [InlineData(11, "GBBBBBBBBB")]
    [InlineData(20, "GGGGGGGGGG")]
    [InlineData(23, "OOOGGGGGGG")]
    [InlineData(30, "OOOOOOOOOO")]
    [InlineData(31, "BOOOOOOOOO")]
    public void TheGaugeStartsAnewInAnotherColourEveryTenLevels(int lv, string segments) =>
        Assert.Equal(
            segments, string.Concat(Enumerable.Range(0, 10).Select(i => "BGO?."[(int)ArmsStatusPlate.Segment(lv, i)])));

    static GameHost Strike(GameHost game, int plate) =>
        game.Tap(Shown.All("PowerStButton")[plate]).Settled().CheckHoldings();
}
