/*
 * Checks GameUtil against a tiny master data world built in the constructor, so that each expected
 * number can be worked out from the rows there. Tests that need a time set it through
 * UpdateNowTime, and those that need possessions fill UserData before they ask. Clock, Time, Rng,
 * UserData and the resource loader are static state shared with other code, so a test that bends
 * the clock, the time scale or the loader puts it back itself. Dispose only ends the host.
 */
using System.Text;
using Engine;
using Game.Tests.Data;
using Game.Tests.Framework;

namespace Game.Tests.Ui;

/// <summary>Clock, texts, lots and warnings.</summary>
public sealed class GameUtilTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor body, so the host already exists when
    /// World.Begin fills the master data.
    /// </summary>
    readonly FrameworkHost host = new(192, 108);

    public GameUtilTests() => World.Begin(file =>
    {
        file.Chara = [new() { id = 1, unique_skill_1 = 1, unique_skill_2 = 1, technic_0 = 100, technic_100 = 100 }];
        file.CharaRank = [new() { id = 1, coefficient = 1 }, new() { id = 2, coefficient = 1 }];
        file.Foods = [new() { id = 1, rarity = Id.RARITY.RARE_2 }, new() { id = 2, rarity = Id.RARITY.RARE_3 }];
        file.UniqueSkill = [new()
        {
            id = 1,
            text = "{0} {1} {2} / {3} {4} {5} / {6} {7} {8}",
            opt1 = Id.SKILL_TYPE.BUFF,
            param1 = 7,
            param2 = 7,
        }];
        file.UniqueSkillParam = [new() { id = 1, unique_id = 1, lv = 2, mag1 = 1.26f, mag2 = 2, mag3 = 0 }];
        file.Buff = [new() { id = 7, opt1 = 30 }];
    }, (Id.CONSTANTS.DAY_START_TIME, 4), (Id.CONSTANTS.IDV_BASE_LEVEL, 100), (Id.CONSTANTS_FLOAT.SKILL_COEFFICIENT, 1.5f));

    public void Dispose() => host.Dispose();

    [Fact]
    public void TheClockFollowsTheServerAndNotTheMachine()
    {
        GameUtil.UpdateNowTime(World.Noon);
        // The machine's clock jumps 99 days and game time stands still, yet 60 steps must add just
        // 2 seconds, 30 steps to the second. Both settings are put back before the first
        // assertion, since a failing one would leave them changed for later tests.
        Clock.Offset = TimeSpan.FromDays(99);
        Time.Scale = 0;
        host.Step(60);
        Clock.Offset = default;
        Time.Scale = 1;
        Assert.Equal(World.Noon.AddSeconds(2), GameUtil.NowTime, TimeSpan.FromMilliseconds(10));
        Assert.Throws<FormatException>(() => GameUtil.ToDateTime("2026-04-01"));
        Assert.Equal(new DateTime(2020, 4, 1, 4, 0, 0), GameUtil.ToDateTime("2020-4-1 4:00:00"));
    }

    [Theory]
    [InlineData("2026-04-01 04:00:00", "2026-04-01 04:00:00")]
    [InlineData("2026-04-01 04:00:01", "2026-04-02 04:00:00")]
    [InlineData("2026-12-31 23:59:59", "2027-01-01 04:00:00")]
    [InlineData("2026-04-01 03:00:00", "2026-04-01 04:00:00")]
    public void TheGamesDayBeginsInTheMorning(string now, string change)
    {
        // The change is the next 04:00, from DAY_START_TIME above. 04:00:00 itself still yields
        // that same moment, one second later yields the next day's, and 03:00 yields the same
        // day's.
        GameUtil.UpdateNowTime(GameUtil.ToDateTime(now));
        Assert.Equal(GameUtil.ToDateTime(change), GameUtil.DateUpdateTime);
    }

    [Theory]
    [InlineData("10:59:59", "11:00:00", false)]
    [InlineData("10:59:59", "11:00:01", true)]
    [InlineData("10:00:00", "10:59:59", false)]
    [InlineData("10:00:00", "11:00:01", true)]
    [InlineData("23:30:00", "23:59:59", false)]
    public void ANewHourIsNoticed(string last, string now, bool changed)
    {
        GameUtil.UpdateNowTime(GameUtil.ToDateTime("2026-04-01 " + now));
        // What counts is a full hour passed, not the time elapsed: 10:00:00 to 10:59:59 is no
        // change, while two seconds from 10:59:59 to 11:00:01 are. The full hour itself does not
        // count yet.
        Assert.Equal(changed, GameUtil.CheckHour(GameUtil.ToDateTime("2026-04-01 " + last)));
    }

    [Fact]
    public void SeasonsFollowTheMonths()
    {
        // Select is lazy, so the clock is set and the season read month by month while string.Join
        // walks the sequence. Only the first two letters are kept, which is enough to tell the
        // four seasons apart.
        var seasons = Enumerable.Range(1, 12).Select(month =>
        {
            GameUtil.UpdateNowTime(new(2026, month, 1));
            return $"{GameUtil.GetSeason()}"[..2];
        });
        Assert.Equal("Wi Wi Sp Sp Sp Su Su Su Au Au Au Wi", string.Join(' ', seasons));
    }

    [Theory]
    [InlineData("-0:00:05", "00:00:00 00:01 00:00")]
    [InlineData("0:00:30", "00:00:30 00:01 00:30")]
    [InlineData("0:59:30", "00:59:30 01:00 59:30")]
    [InlineData("1.02:05:10", "26:05:10 26:06 05:10")]
    [InlineData("4.04:00:00", "100:00:00 100:01 00:00")]
    public void CountdownsShowWhatIsLeft(string left, string texts)
    {
        var span = TimeSpan.Parse(left);
        // Below zero, all three read as nothing left. The form without seconds adds a minute to
        // the whole minutes, so 26:05:10 reads 26:06 and an exact 100:00:00 reads 100:01. Hours
        // run on past 24, and the last form leaves hours out.
        Assert.Equal(texts, $"{GameUtil.GetTimeText_HHmmss(span)} {GameUtil.GetTimeText_HHmm(span)} {GameUtil.GetTimeText_mmss(span)}");
    }

    [Theory]
    [InlineData("2.05:00:00", "COMMON_REMAIN_DAY 2", "FIELD_EVENT_RECOVER_TIME_HOUR 5")]
    [InlineData("1.00:30:00", "COMMON_REMAIN_DAY 1", "FIELD_EVENT_RECOVER_TIME_MIN 30")]
    [InlineData("5:59:00", "COMMON_REMAIN_HOUR 5", "FIELD_EVENT_RECOVER_TIME_HOUR 5")]
    [InlineData("0:00:40", "COMMON_REMAIN_MINUTE 1", "FIELD_EVENT_RECOVER_TIME_MIN 1")]
    public void TheLargestUnitIsNamed(string left, string remain, string recover)
    {
        var span = TimeSpan.Parse(left);
        // Forty seconds are named as 1 minute, never 0. The second text knows no days: 2.05:00:00
        // gives its 5 hours.
        Assert.Equal(("ja " + remain, "ja " + recover), (GameUtil.GetRemainTime(span), GameUtil.GetRemainTimeRecover(span)));
        // What is over reads like the last minute.
        Assert.Equal(GameUtil.GetRemainTime(TimeSpan.Zero), GameUtil.GetRemainTime(-span));
        Assert.Equal(GameUtil.GetRemainTimeRecover(TimeSpan.Zero), GameUtil.GetRemainTimeRecover(-span));
    }

    [Fact]
    public void LotsFollowTheirWeights()
    {
        // The fixed seed makes the draws repeatable. With weights 1 and 3, a quarter of 4000
        // draws, about 1000, should fall on index 1; a weight of zero is not drawn, and with
        // nothing but zeros the answer is -1.
        Rng.Seed(1);
        Assert.Equal(-1, GameUtil.WeightCalc([0, 0]));
        var drawn = new int[4];
        for (var i = 0; i < 4000; i++) drawn[GameUtil.WeightCalc([0, 1, 0, 3])]++;
        Assert.Equal((0, 0), (drawn[0], drawn[2]));
        Assert.InRange(drawn[1], 900, 1100);
        var chances = Enumerable.Range(0, 2000)
            .Select(_ =>
                (GameUtil.PercentLottery(0), GameUtil.PercentLottery(100), GameUtil.PercentLottery(1f), GameUtil.PercentLottery(25)))
            .ToArray();
        // Whole numbers are percents and floats are shares of one, so 100 and 1f both hit each
        // time. A 25 should hit about 500 times in 2000.
        Assert.True(chances.All(chance => chance is (false, true, true, _)));
        Assert.InRange(chances.Count(chance => chance.Item4), 400, 600);
    }

    [Theory]
    [InlineData("#FF8000AB", "AB")]
    [InlineData("#rA", "A")]
    [InlineData("A#00FF00B#rA", "ABA")]
    [InlineData("A#12", "A")]
    public void ColoursHaveNoWidth(string text, string seen)
    {
        // A colour code takes exactly six digits, so the AB after #FF8000 is text although it
        // could be hex. An unfinished code such as #12 is dropped whole.
        var width = GameUtil.GetTextSizeW(seen, 40);
        Assert.Equal(width, GameUtil.GetTextSizeW(text, 40));
        // Without this range, two widths of zero would pass as equal.
        Assert.InRange(width, 15 * seen.Length, 40 * seen.Length);
    }

    [Fact]
    public void WarnsBeforeSomethingOfValueIsSpent()
    {
        // Character 2 stands out by rank and 3 by level; dish 2 does so by rarity and 3 by level.
        // An empty list warns of nothing, and one such member is enough to make a whole list warn.
        UserData.Chara.SetData([World.Chara(1), World.Chara(2, rank: 2), new() { uid = 3, cid = 1, rank = 1, lv = 5 }]);
        UserData.Foods.SetData([
            new() { uid = 1, fid = 1, lv = 1 },
            new() { uid = 2, fid = 2, lv = 1 },
            new() { uid = 3, fid = 1, lv = 2 },
        ]);
        Assert.Equal(
            (false, false, true, true, true),
            (GameUtil.IsRemoveCharaAlert([]), GameUtil.IsRemoveCharaAlert(1), GameUtil.IsRemoveCharaAlert(2),
                GameUtil.IsRemoveCharaAlert(3), GameUtil.IsRemoveCharaAlert([1, 2])));
        Assert.Equal(
            (false, false, true, true, true),
            (GameUtil.IsRemoveFoodsAlert([]), GameUtil.IsRemoveFoodsAlert(1), GameUtil.IsRemoveFoodsAlert(2),
                GameUtil.IsRemoveFoodsAlert(3), GameUtil.IsRemoveFoodsAlert([1, 3])));
    }

    [Fact]
    public void ASkillTellsItsNumbers()
    {
        UserData.Chara.SetData([new() { uid = 1, cid = 1, rank = 1, lv = 1, usl = 2 }]);
        // The technic of 100, at both ends of its range, times rank coefficient 1 and
        // SKILL_COEFFICIENT 1.5 gives 150.
        Assert.Equal(150, UserData.Chara[1].SkillPower);
        // First the three factors of the level 2 row, to one decimal (1.26 reads 1.3), then the
        // power times each factor (150 × 1.26 = 189), then the 30 from buff 7.
        Assert.Equal("1.3 2.0 0.0 / 189 300 0 / 30 0 0", GameUtil.GetUniqueSkillText(1));
    }

    /// <summary>The player's id stands in the address as data only.</summary>
    [Theory]
    [InlineData("http://127.0.0.1/ask")]
    [InlineData("ask")]
    public void QuestionsGoToTheOperatorsPage(string page)
    {
        ServerSetting.Create();
        ServerSetting.ProjectManagerSet("", "http://127.0.0.1/", "");
        string? opened = null;
        void Note(string address) => opened = address;
        var load = Qv.BinaryReader.LoadResource;
        // One entry for each USER_TEXT name, all holding the same page, so the test need not know
        // which entry GameUtil reads.
        var texts = string.Join(',', Enum.GetNames<Id.USER_TEXT>().Select(_ => $$"""{"ja":"{{page}}"}"""));
        Qv.BinaryReader.LoadResource = _ => Encoding.UTF8.GetBytes($"[{texts}]");
        UserText.Init();
        // The loader is static, so the real one returns as soon as the texts have been read.
        Qv.BinaryReader.LoadResource = load;
        Preferences.Set("TavelinId", "a&b#c");
        Device.PageOpened += Note;
        GameUtil.OpenInquery();
        Device.PageOpened -= Note;
        Preferences.Delete("TavelinId");
        ServerSetting.Destroy();
        // Both pages end at the same address, the short one being joined to the address set above.
        // Left unescaped, the & in the id would start a new parameter and the # would cut off the
        // rest of the query.
        Assert.StartsWith("http://127.0.0.1/ask?qvid=a%26b%23c&game_title=%E3%82%BF%E3%83%B4", opened);
    }
}
