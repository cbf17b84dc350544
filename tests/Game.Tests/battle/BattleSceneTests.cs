using System.Numerics;
using Engine;
using Id;
using static PlayHost.BattlePlay;
using Step = Battle.TutorialState;

namespace Game.Tests.Battles;

/// <summary>Whole quests, played by taps and drags against the real server.</summary>
public class BattleSceneTests
{
    const int FirstQuest = 101;

    [Fact]
    public void AQuestIsWonByHandAndTriedAgain()
    {
        using var game = GameHost.AtHome(with: a => a.RaiseCharas(12));
        game.SetOut(FirstQuest).Until(() => Shown.All("FanLeft").Length > 0).Wait(.8f).Keep("battle-start");
        game.Until(() => Shown.All("WaveN0").Length > 0).Wait(.6f).Keep("battle-wave");
        game.UntilWave().Keep("battle-hand");

        game.Hold(game.Slot(slot => slot.Chara != null).Centre, Cell(1, 1)).Wait(.4f).Keep("battle-drag-friend").Release().Step();
        var first = Core.GridField.BaseGrids[1, 1].Ally;
        Assert.NotNull(first);

        game.Hold(game.Slot(slot => slot.Card != null).Centre, Cell(1, 1)).Wait(.4f).Keep("battle-drag-card").Release().Step();
        Assert.NotNull(Core.GridField.BaseGrids[1, 1].Card);

        game.Drop(game.Slot(slot => slot.Chara != null).Centre, Cell(1, 1)).Wait(.6f).Keep("battle-replace").Tap("YesButton");
        Assert.NotSame(first, Core.GridField.BaseGrids[1, 1].Ally);

        game.Wait(.5f).Until(() => Core.EnemyList.Any(enemy => enemy.CurrentGrid != null)).UntilWave();
        var (x, y) = Core.EnemyList.First(enemy => enemy.CurrentGrid != null).CurrentGrid.IntPos;
        game.Hold(Core.UIArms.Cards[0].Centre, Cell(x, y)).Wait(.4f).Keep("battle-drag-arms").Release();
        game.Wait(.6f).Keep("battle-cut-in").Until(() => Shown.All("Number").Length > 0).Wait(.2f).Keep("battle-strike");

        game.UntilFightEnds();
        var used = Core.DetailLog.Get();
        Assert.True(Core.IsWin);
        Assert.Equal((2, 1, 1), (used.use_charas.Length, used.use_cards.Length, used.use_arms[0].cnt));
        game.Until(() => Shown.All("Word").Length > 0).Wait(1.2f).Keep("battle-won");

        var tickets = UserData.Item.GetByMasterId(MasterData.Constants[CONSTANTS.REWARD_SELECT_ITEM]);
        game.UntilStep(Step.SelectReward).Wait(.2f).Keep("battle-box-opens").Wait(1).Keep("battle-boxes").Tap("GetTapAreaBR");
        game.UntilStep(Step.SelectRewardFirst).Wait(1).Keep("battle-boxes-item");
        var held = tickets.Quantity;
        game.Tap("GetTapAreaTC").UntilIdle().Tap("ChangeButton");
        var currency = UserData.Player.Currency;
        game.Tap("GetTapAreaTR").UntilIdle().Wait(1).Keep("battle-boxes-currency");
        Assert.Equal("4/6", Shown.Text("CountText"));
        Assert.Equal(currency - MasterData.RewardSelectCost[4].currency, UserData.Player.Currency);

        var level = UserData.FavoriteChara.Lv;
        game.Tap("NextButton").Until(() => Shown.All("ItemIconPosTL").Length > 0 && Shown.All("UserRank").Length > 0).Wait(1).Keep("battle-first-clear");
        game.UntilStep(Step.ResultNext).Keep("battle-result");
        Assert.Equal(0, UserData.Player.Exp);

        var scene = Scene;
        game.Tap("RetryButton").Until(() => Scene != null && Scene != scene).UntilWave().CheckHoldings();
        Assert.True(UserData.Player.Exp > 0);
    }
}
