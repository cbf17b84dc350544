using Network;
using static Id.CONSTANTS;

namespace Game.Tests.Items;

/// <summary>Buying room in the boxes, against the real server.</summary>
public class BoxExtensionTests
{
    sealed record Box(
        Func<CommonFlow> Flow,
        Func<int> Capacity,
        Action<AccountSetup> Extend,
        Id.CONSTANTS Price,
        Id.CONSTANTS Step,
        Id.CONSTANTS Limit);

    static readonly Dictionary<string, Box> boxes = new()
    {
        ["characters"] = new(
            () => new CharaExtensionFlow(), () => UserData.Player.CharaHolderMax,
            account => account.Send<ApiCharaExtension.ResultData>(new ApiCharaExtension.SendData()),
            CHARA_EXTENSION_PRICE, CHARA_EXTENSION_COUNT, MAX_CHARA_MAX),
        ["cards"] = new(
            () => new CardExtensionFlow(), () => UserData.Player.CardHolderMax,
            account => account.Send<ApiCardExtension.ResultData>(new ApiCardExtension.SendData()),
            CARD_EXTENSION_PRICE, CARD_EXTENSION_COUNT, CARD_MAX_LIMIT),
        ["dishes"] = new(
            () => new FoodExtensionFlow(), () => UserData.Player.FoodHolderMax,
            account => account.Send<ApiFoodExtension.ResultData>(new ApiFoodExtension.SendData()),
            FOOD_EXTENSION_PRICE, FOOD_EXTENSION_COUNT, MAX_FOOD_MAX),
    };

    [Theory]
    [InlineData("characters")]
    [InlineData("cards")]
    [InlineData("dishes")]
    public void ABoxGrowsAtItsPriceAndNotBelowItOrAtItsLimit(string name)
    {
        var box = boxes[name];
        using var game = GameHost.AtHome(with: account => account.Currency(2 * MasterData.Constants[box.Price] - 1));
        var price = MasterData.Constants[box.Price];
        var step = MasterData.Constants[box.Step];
        var limit = MasterData.Constants[box.Limit];
        var first = box.Capacity();

        Run(() => game.Answer(right: false));
        Assert.Equal(first, box.Capacity());
        Run(() => game.Answer());
        Assert.Equal((first + step, price - 1), (box.Capacity(), UserData.Player.Currency));

        // One short: the question shows all the same, and nothing is bought after the shop.
        Run(() =>
        {
            Assert.Contains($"{price - 1} → -1", game.Message);
            game.Answer().Answer(right: false);
        });
        Run(() => game.Answer().Answer().Tap("CloseButton"));
        Assert.Equal((first + step, price - 1), (box.Capacity(), UserData.Player.Currency));

        var steps = (limit - box.Capacity()) / step;
        game.LogInAgain(account =>
        {
            account.Currency(steps * price);
            for (var i = 1; i < steps; i++) box.Extend(account);
        });
        Run(() => game.Answer());
        Assert.Equal((limit, 0), (box.Capacity(), UserData.Player.Currency));
        Run(() =>
        {
            Assert.Equal(MasterData.TextSystem[Id.SYSTEM_TEXT.CHARA_MENU_EXTENSION_MAX], game.Message);
            game.Answer();
        });

        void Run(Action answer)
        {
            var flow = box.Flow();
            answer();
            game.Until(() => flow.Done).UntilClosed().CheckHoldings();
            flow.Delete();
        }
    }

    /// <summary>A box that grew by smaller steps in an earlier version.</summary>
    [Fact]
    public void TheQuestionPromisesNoMoreThanTheLargestBox()
    {
        using var game = GameHost.AtHome();
        var largest = MasterData.Constants[MAX_CHARA_MAX];
        UserData.Player.CharaHolderMax = largest - 5;
        var flow = new CharaExtensionFlow();
        Assert.EndsWith($"{largest - 5} → {largest}", game.Message);
        game.Answer(right: false).Until(() => flow.Done);
        flow.Delete();
    }
}
