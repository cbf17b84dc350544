using Id;
using Status = ScrollChallengeList.RecodeData.eStatus;

namespace PlayHost;

/// <summary>Presents, challenges, the shop and the forge on a <see cref="Journey"/>.</summary>
sealed class Errands(GameHost game, Diary diary)
{
    /// <summary>By the number of their story, from 1 on.</summary>
    static readonly string[] challengeTabs = ["NomalButton", "DailyButton", "EventButton"];

    /// <summary>In the order of the forge's plates.</summary>
    static readonly ArmsLvType[] armsValues = [ArmsLvType.Power, ArmsLvType.CoolTime, ArmsLvType.UseCount];

    public void TakePresents()
    {
        if (!UserData.Present.CheckReceipt()) return;
        game.Tap("PresentButton").Tap("PreAllButton").CloseReward().Tap("CloseButton").UntilClosed();
    }

    public void ReportChallenges()
    {
        if (NextChallenge() == null) return;
        game.Tap("ChallengeButton").UntilOn(Home.SubScene.Challenge);
        while (NextChallenge() is { } next)
        {
            game.Tap(challengeTabs[next.MD.story_id - 1]).Wait(1);
            if (next.Status == Status.ReportEnabled) game.Tap("PreAllButton");
            else
            {
                var rows = Engine.Scenes.FindFirst<ScrollChallengeList>()!.RecodeDataList;
                game.TapEntry(rows.FindIndex(row => row.MD == next.MD), "ChallengeButton").Answer();
            }
            game.CloseReward().Wait(1);
        }
    }

    /// <summary>Buys what ranks, brews and the kitchen lack, in all three stalls.</summary>
    public void Shop()
    {
        if (NextProduct() == null) return;
        game.ToShop();
        while (NextProduct() is { } product)
        {
            if (Shopping.Stalls.DispShopID != product.shop_list_id) game.OpenStall(product.shop_list_id);
            game.Buy(product.id);
            diary.Note($"bought product {product.id} {product.name}");
        }
    }

    public void Forge()
    {
        while (UserData.Arms.Values.FirstOrDefault(arms => NextPlate(arms) >= 0) is { } arms)
        {
            game.Tap("ArmsButton").UntilOn(Home.SubScene.ArmsList).Settle();
            if (Shown.Text("ArmsNameText") != arms.Name) game.PickGoods(arms.UID);
            game.Tap("ArmsStrengthenButton").UntilOn(Home.SubScene.ArmsMix).Settle();
            while (NextPlate(arms) is >= 0 and var plate) game.Tap(Shown.All("PowerStButton")[plate]).Settle().Wait(1);
            game.ReachHome();
        }
    }

    static ScrollChallengeList.RecodeData? NextChallenge() => UserData.Challenge.Values
        .Select(challenge => new ScrollChallengeList.RecodeData(challenge))
        .FirstOrDefault(row => row.Challenge.IsReady);

    static MasterShop.Items? NextProduct() => UserData.Shop.Keys
        .SelectMany(lineUp => ShopItem.Of((int)lineUp))
        .Where(item => item is { IsPack: false, Disable: false, CurrencyEnough: true })
        .Select(item => MasterData.Shop[item.ShopId])
        .FirstOrDefault(product => CanSpare(product) && IsWanted(product));

    static bool CanSpare(MasterShop.Items product) => product.type switch
    {
        CURRENCY_TYPE.CREDIT => Plans.CanSpare(product.price),
        CURRENCY_TYPE.CURRENCY => Plans.CanSpareCurrency(product.price),
        _ => product.type == CURRENCY_TYPE.EVENT001,
    };

    static bool IsWanted(MasterShop.Items product) => product.item_type_id switch
    {
        ITEM_TYPES.MATERIAL => Plans.Surplus(product.item_id) < Plans.Stock(product.item_id),
        ITEM_TYPES.CARD => UserData.Card.GetQuantity(product.item_id) == 0,
        ITEM_TYPES.ITEM_SET => true,
        _ => UserData.Item.GetQuantity(product.item_id) < product.quantity,
    };

    /// <summary>The first value that pieces and credit can raise; -1 for none.</summary>
    static int NextPlate(ArmsData arms) => Array.FindIndex(
        armsValues, value =>
            arms.NextCost(value) is { } cost && cost.num <= arms.Quantity && Plans.CanSpare(cost.money));
}
