namespace Server.Tests;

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
        int[] counts = [UserData.Arms.Count, UserData.Material.Count, UserData.Item.Count, UserData.Sake.Count, UserData.Building.Count, UserData.Present.Count, UserData.Challenge.Count, UserData.Shop.Count];
        Assert.DoesNotContain(0, counts);
        Assert.Equal(UserData.Player.StaminaMax, UserData.Player.Stamina);
    }
}
