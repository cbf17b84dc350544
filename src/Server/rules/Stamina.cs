namespace Server;

/// <summary>The account's stamina, which comes back by itself up to what the player's rank allows.</summary>
public static class Stamina
{
    public static int Max(Account account) => MasterData.ExpUser.GetStamina(account.Rank);

    static TimeSpan Interval => TimeSpan.FromMinutes(Rule.Constant(Id.CONSTANTS.STAMINA_RECOVER_MINUTE));

    /// <summary>The stamina now.</summary>
    public static int Now(Account account, DateTime now)
    {
        // The clock on the wall jumps where summer time begins and ends.
        now = now.ToUniversalTime();
        var next = account.StaminaNext.ToUniversalTime();
        (account.Stamina, next) = GameCalc.RecoverStamina(account.Stamina, Max(account), next, now);
        // While nothing is missing, the next point is one interval away.
        account.StaminaNext = account.Stamina >= Max(account) ? now + Interval : next;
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
