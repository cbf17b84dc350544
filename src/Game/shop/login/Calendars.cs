namespace LoginBonus;

/// <summary>What the calendars and their list read from the tables, and which calendar a bonus has.</summary>
public static class Calendars
{
    /// <summary>The bonus of every day; all others belong to events.</summary>
    const int NormalBonus = 1;

    /// <summary>Opens the calendar of a bonus. One that the tables lack, or that has no days, ends at once.</summary>
    public static void Open(Network.Api.CommonLoginBonusResultData state, bool withGift, Action? on_end)
    {
        if (!Exists(state.lbid)) on_end?.Invoke();
        else if (state.lbid == NormalBonus) CalendarNormal.Start(state, withGift, on_end);
        else CalendarSpecial.Start(state, withGift, on_end);
    }

    public static bool Exists(int bonus) => MasterData.LoginBonus.ContainsKey(bonus) && Days(bonus).Count > 0;

    public static List<MasterLoginBonusDays.Items> Days(int bonus) =>
        [.. MasterData.LoginBonusDays.Values.Where(day => day.login_bonus_id == bonus)];

    /// <summary>When the bonus ends, as the schedule writes it; "" without a schedule.</summary>
    public static string Limit(MasterLoginBonus.Items bonus) =>
        MasterData.EventSchedule.Find(bonus.event_id)?.finish_at ?? "";

    public static Goods Gift(this MasterLoginBonusDays.Items day) =>
        new((Id.ITEM_TYPES)day.item_type_id, day.item_id, day.quantity);
}
