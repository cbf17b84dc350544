namespace Game.Tests.Items;

/// <summary>The choice between an item and currency.</summary>
public class UseItemTests
{
    const int Bell = 2, Ticket = 8;

    [Fact]
    public void ThePlayerChoosesAndMayBuyCurrencyInBetween()
    {
        using var game = GameHost.AtHome(with: account => account.Currency(29).Item(Bell, 2).Item(Ticket, 0));
        var dialog = DialogUseItem.Instance;

        DialogUseItem.OpenDialog("できあがりを早めますか？", Bell, 29, null);
        game.Layer("ItemButton");
        game.Keep("use-item").Tap("ItemButton").UntilClosed();
        Assert.Equal((true, false), (dialog.UseItem, dialog.IsCancel));

        DialogUseItem.OpenDialog("回数を回復しますか？", Ticket, 30, null);
        game.Layer("CurrencyButton");
        game.Keep("use-item-none");
        Assert.Null(Shown.Find("ItemButton"));
        game.Tap("CurrencyButton").Answer().BuyPack("しずくの小びん").Acknowledge().Tap("CloseButton").Layer("CurrencyButton");
        Assert.Equal("89", Shown.Text("CurrencyHaveNum"));
        game.Tap("CurrencyButton").UntilClosed();
        Assert.Equal((false, false), (dialog.UseItem, dialog.IsCancel));

        DialogUseItem.OpenDialog("", Bell, 1, null);
        game.Tap("CloseButton").UntilClosed().CheckHoldings();
        Assert.True(dialog.IsCancel);
    }
}
