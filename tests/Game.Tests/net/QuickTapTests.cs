using Network;
using Layers = AeId.OrganizationRecommend;

namespace Game.Tests.Net;

/// <summary>
/// A player clicks twice where once is enough. Neither dialogs nor screens guard themselves against it.
/// </summary>
public sealed class QuickTapTests
{
    const int Lunch = 4;

    /// <summary>Sells a lunch at each tap, and stays open.</summary>
    sealed class Stall : DialogBase<Stall>
    {
        public override void Load()
        {
            base.Load();
            LoadLayout(Id.Ae.OrganizationRecommend, Id.Atlas.Organization);
        }

        public override void UpdateUI()
        {
            if (!Tapped(Layers.DeckCreateButton)) return;
            var request = new ApiBuyItem(Lunch, 1);
            WebUtility.Connect(request, _ =>
            {
                GameUtil.AddItemData(request.Result.receive);
                GameUtil.AddItemData(request.Result.reduce);
            });
        }
    }

    /// <param name="pause">Steps between the two clicks.</param>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(10, 2)]
    public void TheSecondOfTwoQuickTapsBuysNothingInADialog(int pause, int bought)
    {
        using var game = GameHost.AtHome();
        var credit = UserData.Player.Credit;
        Stall.StaticOpen();
        var button = game.Layer("DeckCreateButton");
        game.Tap(button).Step(pause);
        game.Tap(button).UntilIdle();
        Assert.Equal(credit - bought * MasterData.Shop[Lunch].price, UserData.Player.Credit);
    }

    /// <param name="answered">The second press comes after the reply, and not before it.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheSecondOfTwoQuickTapsForgesNothingOnAScreen(bool answered)
    {
        using var game = GameHost.AtHome(with: account => account.AllArms(50).Credit(100000));
        game.Tap("ArmsButton").UntilOn(Home.SubScene.ArmsList);
        game.Tap("ArmsStrengthenButton").UntilOn(Home.SubScene.ArmsMix);
        game.Layer("PowerStButton");
        var button = Shown.All("PowerStButton")[0];
        game.Tap(button).Until(() => !answered || !Network.System.Active);
        game.Press(Shown.Middle(button)).Until(() => !Network.System.Active).Release();
        game.UntilIdle().Wait(1).CheckHoldings();
        Assert.Equal(1, UserData.Arms.Values.Sum(arms => arms.PowerLv + arms.CoolTimeLv + arms.UseCountLv));
    }
}
