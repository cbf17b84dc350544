/*
 * Plays stories in a hosted game and checks what they pay, what they leave behind and how the skip
 * button behaves. InTheToast starts a game at home with a story about to play; Read then carries
 * the talk on until a condition holds or a choice is taken. The checks look at static state such
 * as Player, TalkWindow, Popup and UserData, so one host is disposed before the next is made.
 * AssertNothingLeft is called only once a story has ended.
 */
using EventScript;
using TestHost;
using static Game.Tests.Stories.Scripts;
using static PlayHost.Reading;
using FieldStep = Field.TutorialState;
using Player = Script.Player;

namespace Game.Tests.Stories;

/// <summary>The stories of the sample world, as a player meets them.</summary>
public class StoryTests
{
    /// <summary>The toast at home after the last quest; it has a choice.</summary>
    const int Toast = 8, ToastReward = 30;

    /// <summary>
    /// The 100 held at the start makes the reward countable: paid once it reads 130, paid twice
    /// 160.
    /// </summary>
    static GameHost InTheToast(string? device = null) =>
        GameHost.AtHome(device, account => account.OpenQuest(511).Currency(100).CompleteStories(Toast).KeepStories());

    [Fact]
    public void AStoryAtHomePaysOnceAndAKillStartsItAgain()
    {
        // Both hosts get the same device, so the second start meets whatever the first one left
        // there.
        var device = GameHost.NewDevice();
        string first;
        using (var killed = InTheToast(device))
        {
            killed.UntilLine();
            first = Line!;
            // Stopping at the choice and leaving the using block ends the game with the story
            // unfinished, before any reward.
            killed.Read(until: () => ChoicesWait);
        }

        using var game = GameHost.AtHome(device, account => account.KeepStories());
        var lines = new List<string>();
        game.Read(choice: 1, lines: lines).UntilIdle().Wait(2);
        // The same first line again shows that the story restarts from its beginning instead of
        // resuming at the choice.
        Assert.Equal(first, lines[0]);
        Assert.Contains(lines, line => line.StartsWith("礼を言うのは"));
        Assert.DoesNotContain(lines, line => line.StartsWith("そうか。"));
        Assert.Equal($"{100 + ToastReward}", Shown.Text("TollCreditText"));
        Assert.Equal(Home.SubScene.Home, HomeVisit.Scene.Current);
        AssertNothingLeft();

        // Another login must neither start the story again nor pay a second 30.
        game.CheckHoldings().Tap("SubMenuButton").Tap("CloseButton").UntilClosed().LogInAgain();
        Assert.False(Player.Active);
        Assert.Equal(100 + ToastReward, UserData.Player.DispCurrency);
    }

    [Fact]
    public void ARegionsStoryPlaysOnceAndItsListScrollsAfterwards()
    {
        using var game = GameHost.AtHome(with: account => account.AllFlags().Currency(0).KeepStories()).ToField();
        game.TapEntry(0, "RegionPlateArrow").UntilLine().Keep("story-region");
        game.Read().UntilAt(FieldStep.Quest).CheckHoldings();
        Assert.Equal(10, UserData.Player.DispCurrency);
        AssertNothingLeft();

        var row = game.Entry(0, "SpeGoodsPos03");
        var before = row.Y;
        // The finger stays down while the row is measured; a shift of more than 20 out of the 150
        // is enough to prove the list follows.
        game.Press(Shown.Middle(row)).MoveBy(0, -150);
        Assert.True(row.Y < before - 20, "the list follows the finger");

        game.Release().Wait(1).Tap("ReturnButton").UntilAt(FieldStep.Region);
        game.TapEntry(0, "RegionPlateArrow").UntilAt(FieldStep.Quest).Wait(1);
        Assert.False(Player.Active);
    }

    [Theory]
    [InlineData("typing")]
    [InlineData("waiting")]
    [InlineData("choosing")]
    public void NoGoesOnAtTheSamePlaceAndYesSkips(string moment)
    {
        using var game = InTheToast();
        game.Read(until: moment switch
        {
            "typing" => () => TalkWindow.State == TalkWindow.Status.PLAY,
            "waiting" => () => LineWaits,
            _ => () => ChoicesWait,
        });
        // The command object is kept so that Assert.Same can show later that the script has not
        // moved on, even to a command that looks equal.
        var command = Player.Current;

        Assert.Equal("スキップしますか？", game.TapSkip().Message);
        game.Wait(2).Keep($"story-skip-{moment}");
        var line = Line;

        // Both buttons of the question lie on the talk's area, and on the second choice.
        game.Tap(OnTalk).TapSkip().Answer(false).Wait(1);
        Assert.False(Popup.System.Active);
        Assert.Same(command, Player.Current);
        Assert.Equal(line, Line);

        game.TapSkip().Answer().UntilEnd().UntilIdle().Wait(1);
        Assert.Equal(100 + ToastReward, UserData.Player.DispCurrency);
        Assert.Equal(Home.SubScene.Home, HomeVisit.Scene.Current);
        AssertNothingLeft();
    }

    [Fact]
    public void ANoticeLeavesTheSkipButtonInSight()
    {
        using var game = InTheToast();
        game.UntilLine().Read(until: () => LineWaits);
        var before = Button();

        var texts = MasterData.TextSystem;
        Engine.Notifications.Send(texts[Id.SYSTEM_TEXT.PUSH_STAMINA_TITLE], texts[Id.SYSTEM_TEXT.PUSH_STAMINA_TEXT], 0);
        game.Wait(1).Keep("story-notice");
        Assert.Equal(before, Button());

        // The colours across the button, at a height that the notice reaches.
        int[] Button()
        {
            // Adding half of DISP_W turns the layer's X into a column of the picture. The strip
            // runs from 100 columns left of the middle to 99 right of it.
            var middle = (int)(Shown.Middle(Shown.Find("SkipButton")!).X + Qv.Define.DISP_W / 2);
            var picture = game.TakePicture();
            return [.. Enumerable.Range(middle - 100, 200).Select(x => picture.At(x, 1000))];
        }
    }

    [Fact]
    public void EveryStoryEndsCleanlyThroughEachChoiceAndBySkip()
    {
        using var game = GameHost.AtHome();
        // Figures are counted before the first story and after the last, so one that outlives its
        // story shows as a difference.
        var figures = EngineHost.Components.Count(one => one is Engine.Figure);
        foreach (var story in MasterData.Adventure.Values)
        {
            var ends = 0;
            // The number of choices is known only once a story has reached them, so roads starts
            // at 1 and grows inside the loop. With three choices the first pass raises it to 3,
            // passes 1 and 2 follow, and the skipped run makes four ends.
            var roads = 1;
            for (var choice = 0; choice < roads; choice++)
            {
                var lines = new List<string>();
                Player.Start((Id.Bytes)story.file, () => ends++);
                // Stops at a choice, or at a waiting line once ScriptAe is ready or five lines
                // have been read, so the picture is taken even if ScriptAe never gets ready.
                game.Read(until: () => ChoicesWait || LineWaits && (ScriptAe.Ready || lines.Count == 5), lines: lines);
                if (choice == 0) game.Keep($"story-{story.id}");
                game.Read(until: () => ChoicesWait, lines: lines);
                if (ChoicesWait && choice == 0) game.Keep($"story-{story.id}-choice");
                // Cells has to be counted here, before the next Read takes the choice. Without a
                // choice the maximum keeps roads at 1.
                roads = Math.Max(roads, Choices.Cells.Count);
                game.Read(choice, lines: lines).Step();
                Assert.InRange(lines.Count, 10, 20);
                AssertNothingLeft();
            }

            Player.Start((Id.Bytes)story.file, () => ends++);
            game.UntilLine().TapSkip().Answer().UntilEnd().Step();
            AssertNothingLeft();
            Assert.Equal(roads + 1, ends);
        }
        Assert.Equal(figures, EngineHost.Components.Count(one => one is Engine.Figure));
    }
}
