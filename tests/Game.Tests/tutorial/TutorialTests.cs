using System.Reflection;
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

    static int Held(Id.CONSTANTS item) => UserData.Item.GetQuantity(MasterData.Constants[item]);

    /// <summary>Two summons, one reroll, one won quest, one batch, a new team, and each gift once.</summary>
    static void AssertOutcome(Pupil pupil, int bellsUsed = 1)
    {
        pupil.Game.CheckHoldings();
        Assert.Equal(3 + 2, UserData.Chara.Count);
        Assert.Equal(10 - 2 + 1, UserData.Sake.Values.Sum(sake => sake.Quantity));
        Assert.Equal(3 + 1 - 1, Held(Id.CONSTANTS.INDIVIDUAL_VALUE_REROLL_ITEM));
        Assert.Equal(5 + 1 - bellsUsed, Held(Id.CONSTANTS.TIME_SAVING_ITEM_ID));
        Assert.False(UserData.Building.GetByNo(0).IsOperation);
        Assert.NotEmpty(UserData.Deck.GetByDeckNo(0).CardUIDs);
        Assert.Null(UserData.Player.Reroll);
        Assert.False(UserData.Battle.Check());
        pupil.Game.Beside(account =>
        {
            var quests = account.Player.Get<ApiGetOpenedQuest.ResultData>(new ApiGetOpenedQuest.SendData()).quests;
            Assert.Equal([FirstQuest], quests.Where(quest => quest.state == ApiGetOpenedQuest.QuestState.COMPLETED).Select(quest => quest.id));
            for (var gift = 1; gift <= 4; gift++)
                Assert.False(account.Player.Get<ApiTutorialItem.ResultData>(new ApiTutorialItem.SendData { tutorial_item_id = gift }).success);
        });
    }

    [Fact]
    public void ANewPlayerIsLedAllTheWay()
    {
        using var pupil = new Pupil { Pictures = true };
        AssertOutcome(pupil.Walk());
    }

    [Fact]
    public void AnImpatientPlayerCannotLeaveTheRoad()
    {
        using var pupil = new Pupil { Impatient = true };
        AssertOutcome(pupil.Walk());
    }
}
