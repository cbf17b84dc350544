/*
 * Checks the values that change with time, which are stamina, the work in buildings and the
 * notices for both, along with currency and building parts. The constructor sets the tables,
 * switches the notifications on and subscribes Note, which records each notice with its second
 * after noon. A test hands in server records whose times count in minutes from noon, then either
 * steps the host so that time runs, or sets the clocks directly. Clock and notifications are
 * static, so Dispose unsubscribes and cancels what is pending, and tests that move the clock put
 * it where they need it.
 */
using System.Globalization;
using Engine;
using Network;
using TestHost;

namespace Game.Tests.Data;

/// <summary>Stamina and brewing, on the game's clock and with the notices that announce them.</summary>
public class NoticeTests : IDisposable
{
    readonly EngineHost host = new(192, 108);
    readonly List<(string title, string body, int second)> notices = [];

    public NoticeTests()
    {
        World.Begin(file =>
        {
            file.ExpUser = [new() { id = 1, stamina = 10 }];
            file.Items = [new() { id = 70 }];
            // Parts 1 and 3 depend on item 70, which has a row, and part 2 on item 71. A test can
            // thus hold the item for some parts and not for others.
            file.BuildingParts =
            [
                new() { id = 1, recipe = 70, rarity_up = 2, credit_mag = 90 },
                new() { id = 2, recipe = 71, rarity_up = 5, credit_mag = 50 },
                new() { id = 3, recipe = 70, rarity_up = 1, credit_mag = 50 },
            ];
            file.Building = [new() { id = 1, material_count_2 = 6 }];
        },
            (Id.CONSTANTS.STAMINA_RECOVER_MINUTE, 5), (Id.CONSTANTS.MAX_STAMINA_OVERFLOW, 99),
            (Id.CONSTANTS.MAX_CURRENCY, 120), (Id.CONSTANTS.MAX_CREDIT, 999));
        LocalPushManager.Create();
        new OptionData().SetNotifications();
        Notifications.Due += Note;
    }

    public void Dispose()
    {
        // The event is static. Left subscribed, this object would go on receiving the notices of
        // later tests.
        Notifications.Due -= Note;
        Notifications.CancelAll();
        host.Dispose();
    }

    /// <summary>
    /// Frames don't fall exactly on whole seconds, so the time is rounded before it is compared.
    /// </summary>
    void Note(string title, string body) => notices.Add((title, body, (int)Math.Round((GameUtil.NowTime - World.Noon).TotalSeconds)));

    /// <summary>
    /// The minutes tell when the next point arrives, not when the stamina is full.
    /// </summary>
    static Api.CommonStaminaResultData Stamina(int stamina, double minutes = 0) =>
        new() { stamina = stamina, recover = World.At(minutes), recover_count = 2 };

    /// <summary>
    /// The limit is 10 and a point takes 5 minutes. From 3, seven points are missing: the first
    /// comes at minute 1 and the other six take 30 minutes more. From 9 the next point is also the
    /// last, so nothing is added.
    /// </summary>
    [Theory]
    [InlineData(3, 30)]
    [InlineData(9, 0)]
    [InlineData(10, 0)]
    public void StaminaIsFullWhenTheLastPointHasCome(int stamina, int minutes)
    {
        UserData.Player.SetStamina(Stamina(stamina, 1));
        Assert.Equal(World.Noon.AddMinutes(1 + minutes), UserData.Player.StaminaRecoverAllTime);
    }

    [Fact]
    public void FullStaminaIsAnnouncedOnce()
    {
        UserData.Player.SetStamina(Stamina(1, 1));
        // The second record replaces the notice planned for the first, which would have come at
        // minute 41. One point is missing and it arrives after half a minute, hence second 30.
        UserData.Player.SetStamina(Stamina(9, .5));
        host.Step(40 * 30);
        Assert.Equal([("ja PUSH_STAMINA_TITLE {0}", "ja PUSH_STAMINA_TEXT {0}", 30)], notices);
        UserData.Player.SetStamina(Stamina(10, 1));
        UserData.Player.SetStamina(Stamina(9, 1));
        // The last record would be announced at second 60. Switching the notices off must also
        // take back the one that is already planned, so the list still has a single entry after
        // these steps.
        LocalPushManager.ChangeStaminaNotification(false);
        host.Step(40 * 30);
        Assert.Single(notices);
    }

    /// <summary>A point comes every five minutes, the first one four minutes after noon.</summary>
    [Theory]
    [InlineData(3, 3, 4, 34)]
    [InlineData(4, 4, 9, 34)]
    [InlineData(17, 6, 19, 34)]
    [InlineData(34, 10, 39, 34)]
    [InlineData(480, 10, 39, 34)]
    public void EveryPointThatIsDueArrives(int minutesLater, int stamina, int next, int full)
    {
        // From 3 points, with the next at minute 4, the 17th minute has passed 4, 9 and 14. That
        // makes 6, with the next at 19. Points stop at 10, and after 480 minutes the next time
        // still reads 39, as it did when the last point came.
        UserData.Player.UpdateStamina(); // nothing is known yet
        UserData.Player.SetStamina(Stamina(3, 4));
        GameUtil.UpdateNowTime(World.Noon.AddMinutes(minutesLater));
        // The second pass runs at the same moment and must not add the points again.
        for (var frame = 0; frame < 2; frame++) UserData.Player.UpdateStamina();
        Assert.Equal(
            (stamina, World.Noon.AddMinutes(next), World.Noon.AddMinutes(full)),
            (UserData.Player.Stamina, UserData.Player.StaminaRecoverTime, UserData.Player.StaminaRecoverAllTime));
    }

    /// <summary>
    /// At minute 20 the stamina has already grown. Set back to minute 2, no point is due and it is
    /// 3 again; at minute 10, those of 4 and 9 are due, which makes 5. An hour before noon the next
    /// point would be over 60 minutes off, so it is moved to five minutes from then, at -55.
    /// </summary>
    [Theory]
    [InlineData(2, 3, 4)]
    [InlineData(-60, 3, -55)]
    [InlineData(10, 5, 14)]
    public void StaminaIsCountedAnewWhenTheClockWasSet(int minutesLater, int stamina, int next)
    {
        SetClocks(World.Noon);
        UserData.Player.SetStamina(Stamina(3, 4));
        SetClocks(World.Noon.AddMinutes(20));
        UserData.Player.UpdateStamina();
        SetClocks(World.Noon.AddMinutes(minutesLater));
        UserData.Player.RecountStamina();
        UserData.Player.UpdateStamina();
        Assert.Equal(
            (stamina, World.Noon.AddMinutes(next)), (UserData.Player.Stamina, UserData.Player.StaminaRecoverTime));
    }

    /// <summary>The clock on the wall jumps by an hour meanwhile: for both, only there, or only here.</summary>
    [Theory]
    [InlineData("2026-10-25T00:50:00Z", "Europe/Berlin", "Europe/Berlin")]
    [InlineData("2027-03-28T00:50:00Z", "Europe/Berlin", "Europe/Berlin")]
    [InlineData("2026-10-25T00:50:00Z", "Europe/Berlin", "Asia/Tokyo")]
    [InlineData("2027-03-28T00:50:00Z", "Europe/Berlin", "Asia/Tokyo")]
    [InlineData("2026-10-25T00:50:00Z", "Asia/Tokyo", "Europe/Berlin")]
    [InlineData("2027-03-28T00:50:00Z", "Asia/Tokyo", "Europe/Berlin")]
    public void GameAndServerCountTheSameStaminaWhenSummerTimeEndsOrBegins(string begin, string server, string game)
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "needs a time zone for one process");
        var account = new Server.Account { Stamina = 3 };
        var first = DateTimeOffset.Parse(begin, CultureInfo.InvariantCulture).UtcDateTime;
        try
        {
            // Ten minutes after the given moment Berlin changes its clock. The points at 4, 9, 14
            // and 19 minutes fall on both sides of the change, and 3 + 4 gives the expected 7.
            account.StaminaNext = first.AddMinutes(4);
            UserData.Player.SetStamina(RecordAt(first));

            var record = RecordAt(first.AddMinutes(22));
            // The second record isn't handed to the player. The game has to reach the same count
            // and the same next time from the first record and its own clocks.
            UserData.Player.RecountStamina();
            UserData.Player.UpdateStamina();
            Assert.Equal(
                (7, record.stamina, record.recover),
                (record.stamina, UserData.Player.Stamina, Server.Rule.Text(UserData.Player.StaminaRecoverTime)));
        }
        finally
        {
            // Zone and clock belong to the whole process, so they are put back even when the check
            // fails.
            SetZone(null);
            SetClocks(World.Noon);
        }

        Api.CommonStaminaResultData RecordAt(DateTime moment)
        {
            // ToLocalTime uses the zone in force at that moment, so the order matters: the
            // server's zone is set for its time and its record, then the game's zone for the
            // machine's clock. The game's own time still takes the server's reading.
            SetZone(server);
            var there = moment.ToLocalTime();
            var record = Server.Stamina.Record(account, there);
            SetZone(game);
            Clock.Stopped = moment.ToLocalTime();
            GameUtil.UpdateNowTime(there);
            return record;
        }

        static void SetZone(string? name)
        {
            Environment.SetEnvironmentVariable("TZ", name);
            // .NET keeps the local zone once it has been read. Without clearing it, the changed
            // variable would have no effect on the conversions.
            TimeZoneInfo.ClearCachedData();
        }
    }

    /// <summary>The machine's clock is set, by which the server goes too.</summary>
    static void SetClocks(DateTime time)
    {
        Clock.Stopped = time;
        GameUtil.UpdateNowTime(time);
    }

    [Fact]
    public void StaminaEndsAtItsLimit()
    {
        // The cap here is the overflow limit of 99, not the 10 that the level grants.
        UserData.Player.SetStamina(Stamina(120));
        Assert.Equal(99, UserData.Player.Stamina);
    }

    /// <summary>
    /// Spending 50 takes the free 30 first and then 20 of the paid 100, which leaves 80. When both
    /// together hold just 40, each ends at 0 and neither goes negative. The number shown is the
    /// sum, capped at 120.
    /// </summary>
    [Theory]
    [InlineData(30, 100, 0, 80)]
    [InlineData(30, 10, 0, 0)]
    [InlineData(60, 10, 10, 10)]
    public void GiftsAreSpentFirst(int free, int paid, int freeLeft, int paidLeft)
    {
        UserData.Player.SetCurrency(paid, free);
        Assert.Equal(Math.Min(free + paid, 120), UserData.Player.DispCurrency);
        UserData.Player.ReduceCurrency(50);
        Assert.Equal((freeLeft, paidLeft), (UserData.Player.FreeCurrency, UserData.Player.PayCurrency));
    }

    static Api.CommonBuildingResultData Building(long uid, int num, params int[] parts) =>
        new()
        {
            uid = uid,
            bid = 1,
            num = num,
            name = $"house {num}",
            combo = [],
            parts = [.. parts.Select((pid, slot) => new Api.CommonBuildingPartsResultData { pid = pid, slot = slot })],
        };

    static Api.CommonWorkingBuildingResultData Work(long uid, int num, double minutes) =>
        new() { buid = uid, num = num, fin = World.At(minutes) };

    [Fact]
    public void TheLastBuildingSaysThatAllIsDone()
    {
        UserData.Building.SetData([Building(5, 0), Building(6, 1), Building(7, 2)]);
        // one that isn't held must not cost the others their work
        UserData.Building.SetOperation([Work(5, 0, .5), Work(99, 0, .1), Work(6, 0, .2), Work(7, 0, -1)]);
        host.Step(40 * 30);
        Assert.Equal([("house 1", "ja PUSH_MSG_SAKE_BREWING {0}", 12), ("house 0", "ja PUSH_MSG_SAKE_BREWING_ALL {0}", 30)], notices);
        Assert.True(UserData.Building.CheckComplete());
    }

    [Fact]
    public void WorksAreAddedOrReplaced()
    {
        UserData.Building.SetData([Building(5, 0), Building(6, 1)]);
        UserData.Building.SetOperation([Work(5, 0, 9), Work(5, 2, 3)]);
        // A single record is added to the works that are there, or takes the place of one with the
        // same number; number 1 is new, so there are three. The list given to one building further
        // down replaces its works as a whole.
        UserData.Building.SetOperation(Work(5, 1, 0));
        var building = UserData.Building.GetByNo(0);
        // The work that ends now counts as complete, so FinishAt passes over it and gives the
        // earliest of those still running, at minute 3.
        Assert.Equal(
            (3, 1, World.Noon.AddMinutes(3), false),
            (building!.Work.Count, building.GetCompleteNum(), building.FinishAt, building.IsComplete));
        building.SetOperation([Work(5, 1, 0)]);
        Assert.Equal((1, false), (building.Work.Count, building.IsComplete)); // it ends now: done, but not yet over
        building.OperationClear(1);
        // Without any work FinishAt falls back to the present moment.
        Assert.Equal((false, World.Noon), (building.IsOperation, building.FinishAt));
    }

    [Fact]
    public void PartsWorkWhileTheirItemIsHeld()
    {
        UserData.Building.SetData(Building(5, 0, 1, 2, 3, 0));
        var building = UserData.Building[5];
        // No item is held yet, so the parts add nothing: the quality is 0 and the price factor 1.
        Assert.Equal((0, 1f), (building.TotalQuality, building.PriceMag));
        UserData.Item.SetData(new Api.CommonItemResultData { uid = 1, iid = 70, qty = 1 });
        // With item 70 parts 1 and 3 take effect. Their quality adds up, 2 + 1 = 3, while their
        // price percentages multiply, 90% of 50%. Part 2 waits for item 71.
        Assert.Equal((3, .9f * .5f), (building.TotalQuality, building.PriceMag));

        building.SetPartsChange(new ApiBuildingPartsChange.ResultData { part = new() { slot = 0, pid = 3 }, combo = [4] });
        // Slot 4 didn't exist, so it is added and the count rises to 5. Slot 3 is counted as well,
        // but with pid 0 it reads as null. The combo is replaced by each reply that names a part.
        building.SetPartsChange(new ApiBuildingPartsChange.ResultData { part = new() { slot = 4, pid = 1 }, combo = [5] });
        building.SetPartsChange(new ApiBuildingPartsChange.ResultData()); // a reply that names no part changes none
        Assert.Equal(
            (3, 1, null, 5),
            (building.GetSakeCardBySlot(0)!.pid, building.GetSakeCardBySlot(4)!.pid, building.GetSakeCardBySlot(3),
                building.SakeCards.Count));
        Assert.Equal([5], building.Combo);
        // The shorter list is filled up with zeros to three materials.
        building.TutorialSetMaterial([8]);
        Assert.Equal([8, 0, 0], building.Mat);
        // The index begins at 0, so 1 reads material_count_2 with its 6, and 3 lies past the last
        // material and gives 0.
        Assert.Equal((6, 0), (building.GetConsumption(1), building.GetConsumption(3)));
    }
}
