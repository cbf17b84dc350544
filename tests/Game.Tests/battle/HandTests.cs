using System.Numerics;
using System.Runtime.CompilerServices;
using Network;
using static PlayHost.BattlePlay;
using Step = Battle.TutorialState;

namespace Game.Tests.Battles;

/// <summary>Dragging, pausing and the HUD in a running battle.</summary>
public class HandTests
{
    const int FirstQuest = 101;

    static readonly Vector2 Sky = new(0, 330);

    static BattleDeck Deck => Core.UIDeck;

    static int Placed => (Core.DetailLog.Get().use_charas?.Length ?? 0) + (Core.DetailLog.Get().use_cards?.Length ?? 0);

    static GameHost InAWave(Action<AccountSetup>? with = null, [CallerMemberName] string test = "") =>
        GameHost.AtHome(with: with, test: test).SetOut(FirstQuest).UntilWave();

    [Fact]
    public void DragsThatFailCostNothingAndLeaveTheBattleRunning()
    {
        using var game = InAWave();
        var friend = game.Slot(slot => slot.Chara != null);
        var card = game.Slot(slot => slot.Card != null);
        var arms = Core.UIArms.Cards[0];
        var power = Deck.SakePower;

        game.Drop(friend.Centre, Sky).Drop(friend.Centre, Cell(-1, 1)).Drop(card.Centre, Sky).Drop(arms.Centre, Sky);
        game.Hold(friend.Centre, Cell(2, 1)).MoveTo(Sky).Release().Step();
        Assert.True(Deck.SakePower >= power);

        // Exactly the cost is too little. The power can't grow while the slot is held.
        foreach (var slot in new[] { friend, card })
        {
            game.Hold(slot.Centre, Cell(2, 1));
            Deck.SakePower = slot.Cost;
            game.Release().Step();
        }

        Assert.Equal((0, null), (Placed, Core.DetailLog.Get().use_arms));
        Assert.True(Core is { IsPause: false, DragLine.Object.Active: false } && friend.Enable && arms.Enable);
        Assert.Equal(friend.Centre.X, friend.Spine!.Trans.Position.X, 1f);
    }

    [Fact]
    public void WhileSomethingIsHeldOrTheMenuIsOpenOnlyPanelsMove()
    {
        using var game = InAWave();
        game.Until(() => Core.EnemyList.Count > 0).Wait(.2f);
        game.Hold(game.Slot(slot => slot.Chara != null).Centre, Sky, steps: 2);
        var before = Board();
        var panel = game.Wait(.04f).Layer("CharaNameText").X;
        game.Wait(2);
        Assert.Equal(before, Board());
        Assert.True(Shown.Find("CharaNameText")!.X > panel);

        game.Release().Wait(.5f);
        Assert.NotEqual(before, Board());
        game.Tap("BattleMenu");
        before = Board();
        game.Tap("DamageOffButtonOff").Keep("battle-menu").Tap("InterruptButton").Answer(false).Wait(1);
        Assert.Equal(before, Board());

        static (float, float, Vector3) Board() => (Core.ElapsedTime, Deck.SakePower, Core.EnemyList[0].Pos);
    }

    [Fact]
    public void FriendsLeaveWithTheirCardsWhenTheFightEnds()
    {
        using var game = InAWave();
        game.Until(() => Deck.Slots.All(slot => slot.Enable));
        var held = Deck.Slots.Where(slot => slot.Chara != null)
            .Select(slot => (Card: slot.Ae, Friend: slot.Spine!))
            .ToArray();
        game.Tap("BattleMenu").Tap("InterruptButton").Answer().Until(() => !Core.IsMain);
        for (; held.Any(one => IsSeen(one.Friend)); game.Step())
            Assert.DoesNotContain(held, one => IsSeen(one.Friend) && !one.Card.Active);
        Assert.All(Deck.Slots, slot => Assert.True(slot.IsEmpty));

        static bool IsSeen(SpineObject figure) => figure is { Use: true, Visible: true, Alpha: > 0 };
    }

    [Fact]
    public void TheSwitchesActAtOnceAndAreSentOnlyAfterAChange()
    {
        using var game = InAWave();
        game.Tap("BattleMenu").Tap("EffectOffButtonOff").Tap("EffectOnButtonOff").Tap("ResumeButton");
        Assert.False(Network.System.Active);

        game.UntilWave().Tap("BattleMenu").Tap("SkillOffButtonOff");
        Assert.False(Core.BattleCam.EnableFocus);
        game.Tap("ResumeButton");
        Assert.True(Network.System.Active);
        game.UntilWave().StartAgain().Answer().UntilWave();
        Assert.True(Core is { BattleCam.EnableFocus: false, Indicater.Enable: true });
    }

    [Fact]
    public void NothingEndsThePauseUnderTheReplaceWindow()
    {
        using var game = InAWave();
        game.Drop(game.Slot(slot => slot.Chara != null).Centre, Cell(0, 0));
        var second = game.Slot(slot => slot.Chara != null);
        game.Drop(second.Centre, Cell(0, 0)).Wait(.6f);

        game.Tap("BattleTimePlay").Tap("BattleMenu").Drop(Core.UIArms.Cards[2].Centre, Cell(3, 1));
        Assert.True(Core is { IsPause: true, UIArms.IsArmsActive: false } && !GameDialog.Active);
        game.Tap("NoButton").Wait(.5f);
        Assert.Equal(1, Placed);
        Assert.True(second.Enable && !Core.IsPause);
    }

    [Fact]
    public void TheEndOfAWaveClosesTheReplaceWindow()
    {
        using var game = InAWave();
        game.Drop(game.Slot(slot => slot.Chara != null).Centre, Cell(0, 0));
        game.Drop(game.Slot(slot => slot.Chara != null).Centre, Cell(0, 0)).UntilShown("YesButton");
        Deck.Stop();
        game.Wait(.6f);
        Assert.Null(Shown.Find("YesButton"));
        Assert.DoesNotContain(Deck.Slots, slot => slot.IsDrag);
        Assert.Equal(1, Placed);
    }

    [Fact]
    public void TheStatusPanelGoesWithAFriendWhoIsReplaced()
    {
        using var game = InAWave();
        game.Drop(game.Slot(slot => slot.Chara != null).Centre, Cell(0, 0));
        var second = game.Slot(slot => slot.Chara != null);
        game.Tap(Cell(0, 0)).UntilShown("SkillChara");
        game.Drop(second.Centre, Cell(0, 0)).Tap("YesButton").Wait(.5f);
        Assert.Null(Shown.Find("SkillChara"));
    }

    [Fact]
    public void TheMenuForgetsARetireWhenABattleIsSetUp()
    {
        using var game = InAWave();
        var menu = DialogBattleMenu.Instance;
        game.Tap("BattleMenu").Tap("InterruptButton").Answer().Until(() => menu.IsExit);
        menu.Setup(Core);
        game.Wait(2);
        Assert.True(Core is { IsMain: true, IsInterrupt: false });
    }

    [Fact]
    public void NoEntryLandsTwice()
    {
        using var game = InAWave();
        var card = game.Slot(slot => slot.Card != null);
        var (uid, cost) = (card.CardUID, card.Cost);
        // Automatic play is due, and finds that the one slot it can pay is held.
        Deck.SakePower = -1000;
        game.Tap("BattleAuto").Wait(2.2f).UntilWave().Hold(card.Centre, Cell(4, 2));
        foreach (var other in Deck.Slots.Where(slot => slot != card)) other.Enable = false;
        Deck.SakePower = 5000;
        game.Wait(.2f);
        Assert.Equal(0, Placed);

        game.Release().Wait(.1f);
        Assert.InRange(Deck.SakePower, 5000 - cost, 5000 - cost + 20);
        game.Hold(card.Centre, Cell(3, 2), steps: 2).Release().Wait(1);
        Assert.Equal([uid], Core.DetailLog.Get().use_cards!);
    }

    [Fact]
    public void LeavingTheWindowOpensTheMenuAndDropsWhatIsHeld()
    {
        using var game = InAWave();
        game.Hold(game.Slot(slot => slot.Chara != null).Centre, Cell(2, 1)).LeaveWindow().Release();
        game.Tap("ResumeButton").UntilWave().Hold(Core.UIArms.Cards[0].Centre, Cell(2, 1)).LeaveWindow().Release();
        game.Tap("ResumeButton").UntilWave().Wait(2);
        Assert.Equal((0, null), (Placed, Core.DetailLog.Get().use_arms));
    }

    [Fact]
    public void LeavingTheWindowDuringACloseUpStopsTheBattleToo()
    {
        using var game = InAWave();
        Core.BattleCam.SetFocus(Core.LeaderUnit);
        var time = Core.ElapsedTime;
        game.LeaveWindow().Wait(2).LeaveWindow();
        Assert.Equal(time, Core.ElapsedTime);
        game.Tap("ResumeButton").UntilWave();
        Assert.False(GameDialog.Active);
    }

    [Fact]
    public void CardsAndArmsAreDarkWhileACloseUpHoldsThem()
    {
        using var game = InAWave();
        Deck.SakePower = 9999;
        var card = game.Wait(.4f).Slot(slot => true)!.Centre;
        // Beside the card is its glow, since it can be paid. That breathes.
        Vector2[] places = [card, Core.UIArms.Cards[0].Centre, card + new Vector2(104, 0)];
        var lit = Light();
        Core.BattleCam.SetFocus(Core.LeaderUnit);
        game.Step();
        var before = lit;
        while (!Deck.Enable)
        {
            // Many close-ups follow each other: a sudden change would flicker.
            var now = Light();
            Assert.All(before.Zip(now), pair => Assert.InRange(pair.Second, pair.First * .7, pair.First * 1.1));
            before = now;
        }

        Assert.All(lit.Zip(Light()), pair => Assert.InRange(pair.Second, 0, pair.First * .6));
        game.Wait(.4f);
        Assert.All(lit.Zip(Light()).Take(2), pair => Assert.InRange(pair.Second, pair.First * .95, pair.First * 1.05));

        double[] Light()
        {
            var picture = game.TakePicture();
            return [.. places.Zip([80, 80, 4], (place, size) => Green(picture, place, size))];
        }

        static double Green(TestHost.Picture picture, Vector2 place, int size) => (
            from dx in Enumerable.Range(-size / 2, size)
            from dy in Enumerable.Range(-size / 2, size)
            select picture.At((int)place.X + 960 + dx, (int)place.Y + 540 + dy) >> 8 & 0xFF).Average();
    }

    [Fact]
    public void ANewSpeedLetsTheFightGoOnInACloseUp()
    {
        using var game = InAWave();
        Core.BattleCam.SetFocus(Core.LeaderUnit);
        game.Tap("BattleTimePlay");
        var time = Core.ElapsedTime;
        game.Wait(.3f);
        Assert.False(Deck.Enable);
        Assert.Equal(time + .6f, Core.ElapsedTime, .01f);
    }

    [Fact]
    public void AStepOfTheSakePowerTakesWholeFrames()
    {
        using var game = InAWave();
        game.Tap("BattleTimePlay");
        // At double speed two frames pass 0.1 s. Nobody falls so early.
        var power = Deck.SakePower;
        game.Step(2);
        var step = Deck.SakePower - power;
        game.Step(38);
        Assert.Equal(power + 20 * step, Deck.SakePower, .1f);
    }

    [Fact]
    public void AWindowThatIsLeftBetweenWavesFindsTheMenuInTheNextOne()
    {
        using var game = GameHost.AtHome(with: a => a.FullTeam(8).RaiseCharas(40));
        // Whoever is back before the wave begins has missed nothing.
        game.SetOut(FirstQuest).UntilShown("FanLeft").LeaveWindow().LetItPlay();
        game.Until(() => Core.Bg.MoveX > .1f).Platform.Focus(false);
        var time = Core.ElapsedTime;
        game.Wait(10);
        Assert.True(GameDialog.Active && Core is { IsMain: true, WaveNum: 2 });
        Assert.InRange(Core.ElapsedTime - time, 0, .1f);
    }

    [Fact]
    public void AMenuTappedRightAfterADropLosesNothing()
    {
        using var game = InAWave();
        var menu = Shown.Middle(game.Layer("BattleMenu"));
        game.Hold(game.Slot(slot => slot.Chara != null).Centre, Cell(2, 1)).Release().Press(menu).Release();
        var time = Core.ElapsedTime;
        game.Wait(2);
        Assert.Equal((1, true, time), (Placed, GameDialog.Active, Core.ElapsedTime));

        game.Tap("ResumeButton").UntilWave();
        game.Hold(Core.UIArms.Cards[0].Centre, Cell(2, 1)).Release().Press(menu).Release().Wait(.1f);
        Assert.True(Core.UIArms.IsArmsActive);
    }

    [Fact]
    public void TheBattleWaitsBehindTheQuestionWhetherToQuit()
    {
        using var game = InAWave();
        game.Back();
        game.Wait(.1f);
        var time = Core.ElapsedTime;
        game.Wait(2).Tap(QuitQuestion.Window!.Ae!["ButtonNo"]);
        game.Wait(1);
        Assert.Equal(time, Core.ElapsedTime);
        game.Tap("ResumeButton").UntilWave().Wait(1);
        Assert.True(Core.ElapsedTime > time);
    }

    [Fact]
    public void ThePileRefillsTheHandAndArmsCoolDown()
    {
        using var game = InAWave(a => a.FullTeam(14));
        Assert.Equal("10", Shown.Text("BattleCardStock"));
        var slot = game.Slot(slot => true);
        var power = Deck.SakePower;
        var price = slot!.Chara!.CombatPower;
        game.Drop(slot.Centre, Cell(0, 2));
        Assert.InRange(power - price - Deck.SakePower, -20, 0);

        game.Until(() => slot.Enable);
        Assert.Equal(1, slot.Ae.Alpha);
        game.Tap(Cell(0, 2)).Wait(.4f).Keep("battle-status");
        Assert.Equal("9", Shown.Text("BattleCardStock1Digit"));
        Assert.Equal(Core.AllyList[1].Name, Shown.Text("SkillChara"));

        var arms = Core.UIArms.Cards[0];
        game.UntilWave().Drop(arms.Centre, Cell(-1, 1)).UntilWave().Drop(arms.Centre, Cell(2, 1)).Wait(2);
        Assert.Equal(1, Core.DetailLog.Get().use_arms![0].cnt);
        Assert.Equal($"{arms.Arms.UseCount - 1}", arms.Ae["ItemStockNum"].String);
    }

    [Fact]
    public void AutomaticPlayThinksBeforeEachOfItsMoves()
    {
        using var game = InAWave(a => a.FullTeam(14));
        game.Tap("BattleAuto");
        var times = new List<float>();
        for (var move = 1; move <= 4; move++)
        {
            game.Until(() => Placed == move);
            times.Add(Core.ElapsedTime);
        }
        var least = MasterData.ConstantsFloat[Id.CONSTANTS_FLOAT.AUTO_INTERVAL] - .05f;
        Assert.All(times.Zip(times.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, least, 60));
    }

    [Fact]
    public void ArmsStrikeWhereTheyAreDroppedUntilTheirUsesAreSpent()
    {
        const int Oar = 3001, Uses = 4;
        using var game = InAWave(account => account.Send<DebugApiChangeArmLv.ResultData>(
            new DebugApiChangeArmLv.SendData
            {
                arm_uid = account.Arms(Oar, 1).LastUid,
                param = ApiArmPowerUp.PowerUpParam.USE_COUNT,
                level = 1,
            }));
        game.Until(() => Core.EnemyList.Count > 0);
        var enemy = Core.EnemyList[0].EnemyData.id;
        Core.WaveList[0] = Core.Current with { SpawnNum = 1000, SpawnInterval = float.MaxValue };
        Core.LeaderUnit.ChangeHpMax(100_000);
        var oar = Core.UIArms.Cards[0];
        Assert.Equal(Oar, oar.Arms.ArmsId);
        for (var use = 1; use <= Uses; use++)
        {
            game.Until(() => oar.Enable, "the arms are ready");
            var target = Core.EnemyFactory.Spawn(enemy, 1, boss: false, row: 2);
            target.ChangeHpMax(10_000);
            game.Until(() => target.CurrentGrid != null).Drop(oar.Centre, Cell(4, 2)).UntilWave();
            Assert.InRange(target.NowHp, 1, target.Hp - 1);
        }

        game.Wait(oar.Arms.CoolTime + 1).Drop(oar.Centre, Cell(4, 2)).Wait(2);
        Assert.Equal(Uses, Core.DetailLog.Get().use_arms![0].cnt);
    }

    [Fact]
    public void TheTutorialLeavesOneDragOpen()
    {
        using var game = InAWave(a => a.FullTeam(4));
        Deck.SakePower = 5000;
        Core.Tutorial_CharaSet();
        game.Drop(Deck.Slots[1].Centre, Cell(1, 1)).Drop(Deck.Slots[0].Centre, Sky).Tap("BattleTimePlay");
        Assert.Equal((Step.CharaSet, true, 0), (Scene.CurrentState, Core.IsPause, Placed));
        game.Drop(Deck.Slots[0].Centre, Cell(1, 1));
        Assert.Equal((Step.Battle, false, 1), (Scene.CurrentState, Core.IsPause, Placed));

        Core.Tutorial_ArmsSet();
        game.Drop(Core.UIArms.Cards[1].Centre, Cell(1, 1)).Drop(Core.UIArms.Cards[0].Centre, Sky);
        Assert.Equal((Step.ArmsSet, true), (Scene.CurrentState, Core.IsPause));
        game.Drop(Core.UIArms.Cards[0].Centre, Cell(1, 1));
        Assert.Equal((Step.Battle, true), (Scene.CurrentState, Core.UIArms.IsArmsActive));
    }
}
