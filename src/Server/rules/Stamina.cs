namespace Server;

/// <summary>Stamina comes back by itself, a point at a time, up to what the player's rank allows.</summary>
public static class Stamina
{
    public static int Max(Account account) => MasterData.ExpUser.GetStamina(account.Rank);

    static TimeSpan Interval => TimeSpan.FromMinutes(Rule.Constant(Id.CONSTANTS.STAMINA_RECOVER_MINUTE));

    /// <summary>The stamina now. The next point counts from the last one, so no time is lost.</summary>
    public static int Now(Account account, DateTime now)
    {
        // The clock on the wall jumps where summer time begins and ends.
        now = now.ToUniversalTime();
        var next = account.StaminaNext.ToUniversalTime();
        var missing = Max(account) - account.Stamina;
        if (missing > 0 && now >= next)
        {
            var points = (int)Math.Min(missing, 1 + (now - next) / Interval);
            account.Stamina += points;
            next += points * Interval;
            missing -= points;
        }
        // While nothing is missing, the next point is one interval away. It is too when the clock was set back, or the
        // point would be long in coming.
        account.StaminaNext = missing <= 0 || next > now + Interval ? now + Interval : next;
        return account.Stamina;
    }

    /// <summary>
    /// After the clock was set back, points are counted from now on, as the game does: it may be set again before the
    /// stamina changes. True when that was so.
    /// </summary>
    public static bool FollowClock(Turn turn)
    {
        var account = turn.Account;
        if (account.Stamina >= Max(account)) return false;
        if (account.StaminaNext.ToUniversalTime() <= turn.Moment + Interval) return false;
        Now(account, turn.Now);
        return true;
    }

    /// <summary>Sets the stamina. It may pass the maximum, and then doesn't regenerate.</summary>
    public static void Set(Account account, int stamina, DateTime now)
    {
        Now(account, now);
        account.Stamina = Math.Clamp(stamina, 0, Rule.Constant(Id.CONSTANTS.MAX_STAMINA_OVERFLOW));
    }

    public static CommonStaminaResultData Record(Account account, DateTime now) => new()
    {
        stamina = Now(account, now),
        // Told by the clock of this very moment, like the end of a batch.
        recover = Rule.Text(
            account.Stamina >= Max(account) ? now : now + (account.StaminaNext - now.ToUniversalTime())),
        recover_count = account.StaminaPaid,
    };
}
