namespace Server.Tests;

/// <summary>Accounts as the game's own requests and holdings see them.</summary>
public class LoginTests
{
    [Fact]
    public void ANewPlayerFindsEverythingThatHomeShows()
    {
        using var game = new ServerHost();
        game.Enter();
        Assert.Equal("はなこ", UserData.Player.UserName);
        Assert.NotNull(UserData.FavoriteChara);
        Assert.Equal(MasterData.Constants[Id.CONSTANTS.INIT_DECK_NUM], UserData.Deck.Count);
        Assert.All(UserData.Deck.Values, deck => Assert.True(deck.CanSave && deck.TotalFightPower > 0));
        int[] counts =
        [
            UserData.Arms.Count, UserData.Material.Count, UserData.Item.Count, UserData.Sake.Count,
            UserData.Building.Count, UserData.Present.Count, UserData.Challenge.Count, UserData.Shop.Count,
        ];
        Assert.DoesNotContain(0, counts);
        Assert.Equal(UserData.Player.StaminaMax, UserData.Player.Stamina);
        Assert.Contains(MasterData.Quest.Keys, quest => UserData.Quest.GetQuestState(quest) != ApiGetOpenedQuest.QuestState.DISABLED);

        var home = game.Ask(new ApiHomeLoad());
        Assert.NotEmpty(home.tickers);
        Assert.Contains(home.banner_ids, banner => MasterData.HomeBanner[banner].value == "Library");
        Assert.NotEmpty(game.Ask(new ApiUserLibraryList()).charas!);
    }

    [Fact]
    public void OnlyTheLatestLoginPlays()
    {
        using var game = new ServerHost();
        game.Enter();
        var here = Network.System.SessionId;
        game.LogIn();
        Network.System.SetSessionId(here);
        Assert.Equal(UserText.WEB_OTHER_DEVICE_ERROR_TEXT, game.Refused(new ApiHomeLoad()));

        Network.System.SetUserId("0123456789abcdef0123456789abcdef");
        Assert.Equal(UserText.WEB_USER_ERROR_TEXT, game.Refused(new ApiHomeLoad()));
        Assert.Equal("1.1", game.Ask(new ApiCheckVersion()).pkgver);
    }

    [Fact]
    public void AnAccountMovesToAnotherDevice()
    {
        using var game = new ServerHost();
        game.Enter();
        var old = UserData.UserID;
        var id = UserData.Player.TavelinID;
        var code = game.Ask(new ApiMakeTransferCode("himitsu")).code;
        Assert.Equal(12, code.Length);
        Assert.False(game.Ask(new ApiUserTransferCheck(code, "Himitsu")).success);
        Assert.Contains("transfer", game.Refused(new ApiUserTransfer(code, "")));
        Assert.Equal("はなこ", game.Ask(new ApiUserTransferCheck(code, "himitsu")).name);

        // An id that never arrived, or whose device broke, costs nothing; not even after another code was made.
        game.Ask(new ApiUserTransfer(code, "himitsu"));
        UserData.UserID = game.Ask(new ApiUserTransfer(code.ToLowerInvariant(), "himitsu")).hash;
        game.Ask(new ApiLogin(old));
        code = game.Ask(new ApiMakeTransferCode("himitsu")).code;
        game.LogIn();
        Assert.Equal(UserText.WEB_OTHER_DEVICE_ERROR_TEXT, game.Refused(new ApiLogin(old)));
        game.LogIn();
        Assert.Equal(id, UserData.Player.TavelinID);
        Assert.False(game.Ask(new ApiUserTransferCheck(code, "himitsu")).success);
    }

    [Fact]
    public void TenWrongPasswordsVoidACode()
    {
        using var game = new ServerHost();
        game.Enter();
        var code = game.Ask(new ApiMakeTransferCode("himitsu")).code;
        for (var i = 0; i < 10; i++) Assert.False(game.Ask(new ApiUserTransferCheck(code, $"try {i}")).success);
        Assert.False(game.Ask(new ApiUserTransferCheck(code, "himitsu")).success);
    }

    [Fact]
    public void WhatBelongsToOthersIsRefused()
    {
        using var game = new ServerHost();
        game.Enter(tutorial: true);
        var other = UserData.UserID;
        var foreign = UserData.Chara.Keys.First();
        UserData.Init();
        game.Enter();
        Assert.DoesNotContain(foreign, UserData.Chara.Keys);
        Assert.EndsWith("uid", game.Refused(new ApiCharaFavorite(foreign, true)));
        Assert.EndsWith("uid", game.Refused(new ApiTutorialBuildingWorkStart(foreign, [1, 2, 3])));
        game.Ask(new ApiCharaNewFlagDown([foreign]));

        UserData.UserID = other;
        game.LogIn();
        Assert.Equal((false, true), (UserData.Chara[foreign].Favorite, game.Ask(new ApiUserCharaList()).charas[0].isnew));
    }

    [Theory]
    [InlineData("")]
    [InlineData("　")]
    [InlineData("ab\tc")]
    [InlineData("\u200b\u3164")]
    [InlineData("abc\u202edef")]
    [InlineData("運営さん")]
    [InlineData("12345678901")]
    public void ANameThatDoesNotFitChangesNothing(string name)
    {
        using var game = new ServerHost();
        Assert.False(game.Ask(new ApiCreate(name, "")).success);
        game.Enter("😀234567890");
        Assert.False(game.Ask(new ApiUserNameChange(name)).success);
        game.LogIn();
        Assert.Equal("😀234567890", UserData.Player.UserName);
    }

    [Fact]
    public void OptionsAndMarksComeBackAtTheNextLogin()
    {
        using var game = new ServerHost();
        game.Enter();
        var option = SaveLoad.Data.Option.SendData();
        option.bgm = 0.25f;
        option.se = 7;
        option.stamina_push = false;
        game.Ask(new ApiChangeOption(option));
        var uid = UserData.Chara.Keys.First();
        game.Ask(new ApiCharaFavorite(uid, true));
        game.LogIn();
        Assert.Equal(
            (0.25f, 1f, false),
            (SaveLoad.Data.Option.BgmVolume, SaveLoad.Data.Option.SeVolume, SaveLoad.Data.Option.StaminaNotification));
        Assert.True(UserData.Chara[uid].Favorite);
    }
}
