using Game.Tests.Data;
using Network;
using static Game.Tests.Net.ScriptedServer;

namespace Game.Tests.Net;

public class LoginTests
{
    /// <summary>What the server answers to each path; every other list is absent.</summary>
    static readonly Dictionary<string, object> holdings = new()
    {
        ["user/login"] = new ApiLogin.ResultData { name = "Hanako", session_id = "s", time = "2031-02-03 04:05:06" },
        ["user_chara/get_list"] = new ApiUserCharaList.ResultData { charas = [new() { uid = 11, cid = 1 }, new() { uid = 12, cid = 1 }] },
        ["user_card/get_list"] = new ApiUserCardList.ResultData { cards = [new() { uid = 21, cid = 1 }] },
        ["user_deck/get_list"] = new ApiUserDeckList.ResultData
        {
            decks = [new() { uid = 31, num = 0, lcuid = 11, charas = [12], cards = [21], arms = [6, 0, 7] }],
        },
        ["user_food/get_list"] = new ApiUserFoodList.ResultData { foods = [new() { uid = 41, fid = 1, ecuid = 12 }] },
        ["user_building/get_list"] = new ApiUserBuildingList.ResultData { buildings = [new() { uid = 51, num = 0 }] },
        ["user_building/get_working_list"] = new ApiBuildingWorkList.ResultData
        {
            workings = [new() { buid = 51, num = 3, fin = "2031-02-03 05:00:00" }],
        },
    };

    static readonly Answer Hold = request => Ok(holdings.GetValueOrDefault(request.Path, new ApiDeleteCache.ResultData()))(request);

    [Fact]
    public void ALoginFetchesEverythingInTheOrderThatItNeeds()
    {
        var server = new ScriptedServer([.. Enumerable.Repeat(Hold, 20)]);
        using var game = new NetHost(server);
        World.Begin();
        UserData.UserID = "account";
        var ends = 0;
        CallApi.Login(() => ends++);
        game.Until(() => ends > 0 && !Network.System.Active);

        Assert.Equal(1, ends);
        Assert.Equal("""
            user/login flag/get_completed_flags user_chara/get_list user_card/get_list user_arms/get_list user_material/get_list
            user_sake/get_list present/get_list challenge/get_list adventure/get_list tutorial/get_completed_flags user_deck/get_list
            battle/get_quest_list user_item/get_list user_food/get_list shop/get_list user_building/get_list user_building/get_working_list
            """.ReplaceLineEndings(" "), string.Join(' ', server.Requests.Select(sent => sent.Path)));
        Assert.Equal("Hanako", UserData.Player.UserName);
        Assert.Equal(new DateTime(2031, 2, 3, 4, 5, 6), GameUtil.NowTime, TimeSpan.FromSeconds(60));
        Assert.Equal((41, 0), (UserData.Chara[12].FoodUID, UserData.Chara[11].FoodUID));
        Assert.Equal(UserData.Chara[11].DeckNumber, UserData.Card[21].DeckNumber);
        Assert.Equal([3], UserData.Building[51].Work.Keys);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("2031-02-03")]
    [InlineData("0001-01-01 00:00:00")]
    [InlineData("9999-12-31 23:59:59")]
    public void ATimeThatCannotBeUsedStopsNoLogin(string? told)
    {
        var time = told!;
        var stamina = new Api.CommonStaminaResultData { stamina = 3, recover = time };
        var answers = new Dictionary<string, object>(holdings)
        {
            ["user/login"] = new ApiLogin.ResultData { name = "Hanako", session_id = "s", rank = 1, time = time, stamina = stamina },
            ["present/get_list"] = new ApiUserPresentList.ResultData { presents = [new() { uid = 61, time = time }] },
            ["shop/get_list"] = new ApiGetAllShopList.ResultData
            {
                shop_list = [new() { id = ShopData.PackLineUp, pay_shop = [new() { id = 1, next = time }] }],
            },
            ["user_building/get_working_list"] = new ApiBuildingWorkList.ResultData
            {
                workings = [new() { buid = 51, num = 3, fin = time }],
            },
        };
        Answer answer = request => Ok(answers.GetValueOrDefault(request.Path, new ApiDeleteCache.ResultData()))(request);
        using var game = new NetHost(new ScriptedServer([.. Enumerable.Repeat(answer, 20)]));
        World.Begin(
            file => file.ExpUser = [new() { id = 1, stamina = 10 }],
            (Id.CONSTANTS.STAMINA_RECOVER_MINUTE, 5), (Id.CONSTANTS.MAX_STAMINA_OVERFLOW, 99));
        UserData.UserID = "account";
        var done = false;
        CallApi.Login(() => done = true);
        game.Until(() => done && !Network.System.Active);

        UserData.Player.UpdateStamina();
        Assert.Equal(3, UserData.Player.Stamina);
        Assert.Equal(1, UserData.Building[51].GetCompleteNum());

        // A batch whose time is known keeps it.
        UserData.Building[51].SetOperation([new() { num = 3, fin = World.At(20) }]);
        UserData.Building[51].SetOperation([new() { num = 3, fin = time }]);
        Assert.Equal(World.Noon.AddMinutes(20), UserData.Building[51].FinishAt);
    }

    [Fact]
    public void TheServersClockIsAskedAgainAfterTenMinutes()
    {
        var server = new ScriptedServer([.. Enumerable.Repeat(Hold, 20)]);
        using var game = new NetHost(server);
        World.Begin();
        CallApi.Login(null);
        game.Until(() => server.Requests.Count == 18 && !Network.System.Active);

        Assert.False(AsksAfter(590, force: false));
        Assert.True(AsksAfter(0, force: true));
        Assert.False(AsksAfter(590, force: false));
        Assert.True(AsksAfter(20, force: false));

        bool AsksAfter(int seconds, bool force)
        {
            game.Step(seconds * 30);
            CallApi.GetServerTime(force, null);
            var asks = Network.System.Active;
            game.Until(() => !Network.System.Active);
            return asks;
        }
    }

    /// <summary>The game learns of it only from a record whose next point seems to be an hour away, or ago.</summary>
    [Theory]
    [InlineData(60)]
    [InlineData(-60)]
    public void StaminaIsReadByTheServersClockWhenThatHasJumped(int minutes)
    {
        var time = new ApiGetServerTime.ResultData { time = World.At(minutes) };
        using var game = new NetHost(new ScriptedServer(Ok(time), Hold));
        World.Begin(
            file => file.ExpUser = [new() { id = 1, stamina = 10 }],
            (Id.CONSTANTS.STAMINA_RECOVER_MINUTE, 5), (Id.CONSTANTS.MAX_STAMINA_OVERFLOW, 99));
        UserData.Player.SetStamina(new() { stamina = 3, recover = World.At(minutes + 4) });
        game.Until(() => !Network.System.Active);

        UserData.Player.UpdateStamina();
        Assert.Equal(3, UserData.Player.Stamina);
        Assert.Equal(World.Noon.AddMinutes(minutes + 4), UserData.Player.StaminaRecoverTime);
    }

    [Fact]
    public void TheGameMakesItsOwnChangesOnceTheServerAgrees()
    {
        var progress = new Api.CommonChallengeResultData[] { new() { cid = 5, cnt = 2 } };
        using var game = new NetHost(new ScriptedServer(Ok(new ApiCharaFavorite.ResultData { chals = progress }), Ok()));
        World.Begin();
        UserData.Chara.SetData([World.Chara(11), World.Chara(12)]);
        UserData.Deck.SetData([World.Deck(31, 0, 11)]);

        CallApi.SetCharaFavorite(12, true, () => CallApi.TutorialTeamsSave(12, null));
        Assert.False(UserData.Chara[12].Favorite);
        game.Until(() => UserData.Deck[31].LeaderUID == 12);
        Assert.True(UserData.Chara[12].Favorite);
        Assert.Equal(2, UserData.Challenge[5].Count);
    }
}
