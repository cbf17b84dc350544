using Engine;
using Game.Tests.Stories;
using Network;
using Flag = Id.TUTORIAL_FLAGS;
using Player = Script.Player;

namespace Game.Tests.Tutorial;

/// <summary>A new player walks the whole tutorial against the real server.</summary>
public class TutorialTests
{
    const int FirstQuest = 101;

    /// <summary>Two summons, one reroll, one won quest, one batch, a new team, and each gift once.</summary>
    internal static void AssertOutcome(Pupil pupil, int bellsUsed = 1)
    {
        pupil.Game.CheckHoldings();
        Assert.Equal(3 + 2, UserData.Chara.Count);
        Assert.Equal(10 - 2 + 1, UserData.Sake.Values.Sum(sake => sake.Quantity));
        Assert.Equal(3 + 1 - 1, BreweryVisit.Held(Id.CONSTANTS.INDIVIDUAL_VALUE_REROLL_ITEM));
        Assert.Equal(5 + 1 - bellsUsed, BreweryVisit.Held(Id.CONSTANTS.TIME_SAVING_ITEM_ID));
        Assert.False(UserData.Building.GetByNo(0)!.IsOperation);
        Assert.NotEmpty(UserData.Deck.GetByDeckNo(0)!.CardUIDs);
        Assert.Null(UserData.Player.Reroll);
        Assert.False(UserData.Battle.Check());
        pupil.Game.Beside(account =>
        {
            var quests = account.Player.Get<ApiGetOpenedQuest.ResultData>(new ApiGetOpenedQuest.SendData()).quests!;
            Assert.Equal(
                [FirstQuest],
                quests.Where(quest => quest.state == ApiGetOpenedQuest.QuestState.COMPLETED).Select(quest => quest.id));
            for (var gift = 1; gift <= 4; gift++)
                Assert.False(account.Player.Get<ApiTutorialItem.ResultData>(
                    new ApiTutorialItem.SendData { tutorial_item_id = gift }).success);
        });
    }

    [Fact]
    public void ANewPlayerIsLedAllTheWay()
    {
        using var pupil = new Pupil { Pictures = true };
        pupil.Walk(() => Pupil.Sees(Id.Ae.Tutorial_HomeMenu_Hounou));
        Assert.Empty(UserData.LoginBonus.ResultList);
        pupil.Walk(() => Pupil.Holds(Flag.BATTLE_RESULT_03) && Pupil.Sees(Id.Ae.Tutorial_Field_Home));
        Assert.False(UserData.Quest.CheckEvent());
        AssertOutcome(pupil.Walk());
        Assert.True(UserData.Quest.CheckEvent());

        var game = pupil.Game;
        game.Layer("PreButton");
        game.PassCalendars().ClosePage();
        var gifts = MasterData.LoginBonusDays.Values.Where(row => row.day == 1).Select(row => row.present_text);
        Assert.Empty(gifts.Except(UserData.Present.Values.Select(present => present.Text)));
        Assert.True(((UIHome)HomeVisit.Scene.CurrentUI!).BannerActive);
        Assert.NotNull(Shown.Text("CharaTalk"));

        game.Tap("BoardButton").Until(() => Player.Active);
        pupil.Walk(() => !Player.Active);
        game.Step(2);
        var rice = UserData.Material.GetQuantity(MasterData.Constants[Id.CONSTANTS.TUTORIAL_MATERIAL_SET_ID1]);
        Assert.Contains(Shown.All("ComText"), count => count.String.EndsWith($"/{rice}"));
        game.CheckHoldings()
            .Tap("ReturnButton")
            .UntilOn(Home.SubScene.Home)
            .Tap("BoardButton")
            .UntilScene("SakeBrewing")
            .Wait(3);
        Assert.True(Pupil.Holds(Flag.SAKE_BREWING_MATERIAL));
        Assert.False(Player.Active);

        // The festival that home tells of is open, and celebrates that now.
        game.Tap("ReturnButton").UntilOn(Home.SubScene.Home).Tap("EventButton").UntilScene("Field");
        game.Wait(1.5f).Keep("festival-opens").UntilOnMap().Keep("festival");
        Assert.Contains(601, FieldVisit.Rows<QuestElement>().Select(row => row.QuestId));
    }

    [Fact]
    public void AnImpatientPlayerCannotLeaveTheRoad()
    {
        using var pupil = new Pupil { Impatient = true };
        AssertOutcome(pupil.Walk());
    }

    [Fact]
    public void SideRoadsLeadBack()
    {
        using var pupil = new Pupil();
        var game = pupil.Game;

        // The server goes during the first summon, and comes back.
        pupil.Walk(() => Pupil.Sees(Id.Ae.Tutorial_SysWindow_Yes));
        game.LoseServer();
        pupil.Walk(() => Popup.System.Urgent);
        game.FindServer().Answer();

        // The reroll is refused and given up, which restarts the game.
        pupil.Walk(() => Pupil.Sees(Id.Ae.Tutorial_CharacterSummon_Reroll));
        game.Beside(account => account.Item(Id.CONSTANTS.INDIVIDUAL_VALUE_REROLL_ITEM, 0));
        pupil.Walk(() => Popup.System.Urgent);
        game.Answer().UntilScene("Terms").LogIn(account => account.Item(Id.CONSTANTS.INDIVIDUAL_VALUE_REROLL_ITEM, 4));

        // The battle is given up, and then lost.
        pupil.Walk(() => Player.Current is Script.BattleResultNextWait);
        game.UntilWave().Tap("BattleMenu").Tap("InterruptButton").Answer().UntilScene("Field");
        pupil.Walk(() => Player.Current is Script.BattleResultNextWait);
        game.UntilWave();
        BattlePlay.Core.LeaderUnit.IsEnd = true;
        pupil.Walk(() => Scenes.Active == "Field");
        Assert.True(Pupil.Holds(Flag.BATTLE_RESULT_01));
        Assert.False(Pupil.Holds(Flag.BATTLE_RESULT_03));

        // The batch finishes by itself under the question about time saving.
        pupil.Walk(() => Pupil.Sees(Id.Ae.Tutorial_SakeBrewery_JitanItemSelect));
        game.Sleep(TimeSpan.FromDays(1));
        pupil.Walk().Game.PassCalendars().ClosePage().LogInAgain();
        AssertOutcome(pupil, bellsUsed: 0);
    }

    [Fact]
    public void ABatchThatHasFinishedIsSimplyReceived()
    {
        using var pupil = new Pupil(account => account.TutorialFlags(Flag.BATTLE_RESULT_03));
        pupil.Walk(() => Pupil.Holds(Flag.SAKE_BREWING_01) && Reading.LineWaits).Game.Sleep(TimeSpan.FromDays(1));
        pupil.Walk();
        Assert.Equal(5 + 1, BreweryVisit.Held(Id.CONSTANTS.TIME_SAVING_ITEM_ID));
        Assert.Equal(10 + 1, UserData.Sake.Values.Sum(sake => sake.Quantity));
    }

    [Fact]
    public void EveryFriendOfTheFirstSummonCanLeadTheGuidedBattle()
    {
        int[]? friends = null;
        for (var i = 0; i < (friends?.Length ?? 1); i++)
        {
            using var pupil = new Pupil(account =>
            {
                var sake = MasterData.Sake[MasterData.Constants[Id.CONSTANTS.TUTORIAL_SAKE_ID]];
                friends ??= [.. Server.Odds.Summon(sake).Select(row => row.Chara.id)];
                var team = account.Player.Get<ApiUserDeckList.ResultData>(new ApiUserDeckList.SendData()).decks[0];
                account.Chara(friends[i])
                    .TutorialFlags(Flag.CHARA_SUMMON_02_DECIDE)
                    .Send<ApiDeckEdit.ResultData>(new ApiDeckEdit.SendData
                    {
                        deck_uid = team.uid,
                        leader_uid = account.LastUid,
                        chara_uids = team.charas!,
                        arm_uids = team.arms!,
                    });
            });

            // The guided moves alone must win it.
            pupil.Idle = true;
            pupil.Walk(() => Player.Current is Script.BattleArmsUseWait);
            var enemy = BattlePlay.Core.EnemyList.Find(enemy => enemy.InvasionX > 0);
            var hp = enemy!.NowHp;
            // Nobody else acts while arms strike.
            pupil.Walk(() => BattlePlay.Core.UIArms.IsArmsActive).Walk(() => !BattlePlay.Core.UIArms.IsArmsActive);
            Assert.True(enemy.NowHp < hp, "the arms have missed");
            pupil.Walk(() => Pupil.Holds(Flag.BATTLE_RESULT_01));
            Assert.True(BattlePlay.Core.IsWin, $"{friends![i]} has lost");
        }
    }
}
