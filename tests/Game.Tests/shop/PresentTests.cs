/*
 * Fills the present box, receives from it and compares the screen with UserData and the server.
 * OpenBox brings up the list, TapEntry or PreAllButton receives, CloseReward puts away the reward
 * dialog, and SwitchButton changes between waiting presents and history. Waiting counts what is
 * still unreceived and so gives both the expected totals and the index of the last row.
 * CheckHoldings follows the steps that change what the player owns.
 */
using static PlayHost.Shopping;
using static PlayHost.Wording;
using static Id.SYSTEM_TEXT;
using Kind = Id.ITEM_TYPES;

namespace Game.Tests.Shops;

/// <summary>The present box and the list of goods received, against the real server.</summary>
public class PresentTests
{
    static int Dish => MasterData.Foods.Values[0].id;

    static int Waiting => UserData.Present.Values.Count(present => !present.Received);

    /// <summary>
    /// The switch button shows that the box is there; the further 0.7 seconds let it settle before
    /// rows are tapped or pictured.
    /// </summary>
    static GameHost OpenBox(GameHost game)
    {
        game.Tap("PresentButton").Layer("SwitchButton");
        return game.Wait(.7f);
    }

    [Fact]
    public void ADishWithoutRoomStaysAndThePlayerIsTold()
    {
        using var game = GameHost.AtHome(with: account =>
        {
            // Asks the server how many dishes the account already has and adds only the
            // difference. With 3 held and a limit of 10, i runs from 3 to 9 and seven are added,
            // leaving no room for one more.
            var held = account.Player.Get<Network.ApiUserFoodList.ResultData>(
                new Network.ApiUserFoodList.SendData()).foods.Length;
            for (var i = held; i < MasterData.Constants[Id.CONSTANTS.INIT_FOOD_MAX]; i++) account.Food(Dish);
        });
        var atLogin = Waiting;
        OpenBox(game.SendPresent(Kind.FOOD, Dish, 1, "台所からのおすそわけです。")).Keep("presents");
        Assert.Equal(atLogin + 1, Waiting);

        // Receiving another present first brings the count back to atLogin. The dish is then the
        // last row, at Waiting - 1, and its refusal must leave the count alone.
        game.TapEntry(0, "PreButton").CloseReward().CheckHoldings();
        Assert.Equal(Text(PRESENT_NOT_RECEIVE), game.Wait(.2f).TapEntry(Waiting - 1, "PreButton").Message);
        game.Wait(.5f);
        Assert.NotEmpty(Shown.All("PreButton"));
        game.Answer().CheckHoldings();
        Assert.Equal(atLogin, Waiting);

        // The rewards of the other presents are shown first, and only after them comes the message
        // about the dish.
        Assert.Equal(Text(PRESENT_NOT_RECEIVE), game.Tap("PreAllButton").CloseReward().Message);
        game.Answer().Wait(.5f).CheckHoldings();
        Assert.Equal([MasterData.Foods[Dish].name], Shown.All("ItemNameText").Select(layer => layer.String));

        game.Tap("SwitchButton").UntilIdle().Wait(.7f).Keep("presents-history");
        // Of atLogin + 1 presents only the dish was not received, so the history holds atLogin
        // dated rows.
        Assert.Equal(atLogin, Shown.All("GetYMDText").Count(layer => layer.String.StartsWith("2026年04月01日 12:")));
        Assert.Empty(Shown.All("PreButton").Concat(Shown.All("PreAllButton")));
        // The error is announced before the unreadable time is set, because building the list is
        // what reports it. The row must stay, with an empty date.
        game.ExpectError("soon");
        UserData.Present.SetData([new() { uid = UserData.Present.Values.First().UID, rcvd = true, time = "soon" }]);
        // The first tap leaves the history and the second comes back to it, which builds the rows
        // from the changed data.
        game.Tap("SwitchButton").Wait(.3f).Tap("SwitchButton").Wait(.7f);
        Assert.Single(Shown.All("GetYMDText"), layer => layer.String == "");

        game.Tap("CloseButton").UntilClosed().Step(2);
        Assert.Equal("1", Shown.Text("PresentBadgeNumber"));
    }

    [Fact]
    public void TheHistoryAlsoDatesWhatWasReceivedAfterALookAtIt()
    {
        using var game = GameHost.AtHome();
        // The history is looked at once before the second present is received, so a list kept from
        // that first look would lack the 15:00 entry.
        OpenBox(game).TapEntry(0, "PreButton").CloseReward().Wait(.3f).Tap("SwitchButton").UntilIdle();
        game.Tap("CloseButton").UntilClosed().Sleep(TimeSpan.FromHours(3));
        OpenBox(game).TapEntry(0, "PreButton").CloseReward().Wait(.3f).Tap("SwitchButton").UntilIdle().Wait(.7f);
        Assert.Equal(
            ["2026年04月01日 12:00", "2026年04月01日 15:00"], Shown.All("GetYMDText").Select(layer => layer.String).Order());
    }

    [Fact]
    public void TheLastOfSixtyIsReachedByDragging()
    {
        using var game = GameHost.AtHome();
        // Each amount is its place in the box, so the last present is worth 60 and the credit
        // gained below proves which row was taken.
        for (var i = Waiting; i < 60; i++) game.SendPresent(Kind.CREDIT, 0, i + 1);
        var credit = UserData.Player.Credit;

        OpenBox(game).TapEntry(59, "PreButton").CloseReward().CheckHoldings();
        Assert.Equal((credit + 60, 59), (UserData.Player.Credit, Waiting));
        game.Tap("PreAllButton").CloseReward().Wait(.3f).CheckHoldings().Keep("presents-none");
        Assert.Equal(Text(PRESENT_LIST_NONE), Shown.Text("NoItemText"));
        Assert.Null(Shown.Find("PreAllButton"));
    }

    [Fact]
    public void ARewardOfEveryKindShowsWhatWasAddedInTheOrderOfKinds()
    {
        using var game = GameHost.AtHome(with: account =>
            account.AllItems(50).AllMaterials(50).AllSakes(50).AllArms(5));
        // Empties the box of the login presents first, so that the reward dialog later holds only
        // the goods sent here.
        OpenBox(game).Tap("PreAllButton").CloseReward().Tap("CloseButton").UntilClosed();
        (Kind Kind, int Id, int Sent, string Shown)[] goods =
        [
            (Kind.CHARACTER, MasterData.Chara.Values[4].id, 1, null),
            (Kind.ARMS, MasterData.Arms.Values[0].id, 2, "2"),
            (Kind.FOOD, Dish, 1, null),
            (Kind.CARD, MasterData.Card.Values[0].id, 1, null),
            (Kind.MATERIAL, 1, 3, "3"),
            (Kind.SAKE, MasterData.Sake.Values[0].id, 4, "4"),
            (Kind.ITEM, 1, 5, "5"),
            (Kind.FREE_CURRENCY, 0, 20, "50"),
            (Kind.CREDIT, 0, 700, "700"),
            (Kind.STAMINA, 0, 8, "8"),
        ];
        // Paid and free currency share one row: 30 sent here and 20 from the table make the 50
        // expected there.
        game.SendPresent(Kind.PAY_CURRENCY, 0, 30);
        // Sending in reverse keeps the expected order from arising merely from the order of
        // arrival.
        foreach (var (kind, id, sent, _) in goods.Reverse()) game.SendPresent(kind, id, sent);
        OpenBox(game.Sleep(TimeSpan.FromMinutes(1)))
            .Tap("PreAllButton")
            .Until(() => DialogReward.Instance.IsMain)
            .Wait(.8f)
            .Keep("reward");

        foreach (var (index, (kind, id, _, count)) in goods.Index())
        {
            var icon = game.Entry(index, "ItemIcon160");
            // Names and icons are separate layers, so the name that belongs to an icon is the one
            // nearest to its middle in height.
            var name = Shown.All("ItemNameTextDeli").MinBy(layer => MathF.Abs(layer.Y - Shown.Middle(icon).Y))!.String;
            var number = icon.AePlayer![AeId.MaterialIconSmall160.Text];
            // A null count in the table means that the number must be hidden, not that it reads 1.
            Assert.Equal((GameUtil.GetItemString((int)kind, id), count), (name, number.Visible ? number.String : null));
            Assert.True(icon.AePlayer[AeId.MaterialIconSmall160.Material].Visible);
        }
        // Row 8, counted from 0, is the credit in the table above.
        game.TapEntry(8, "ItemIcon160").Until(() => CreditDetail.Instance.IsMain);
        Assert.Equal(700, CreditDetail.Instance.Quantity);
        game.Tap("CloseButton").Until(() => CreditDetail.Instance.IsEnd).CloseReward().CheckHoldings();
    }
}
