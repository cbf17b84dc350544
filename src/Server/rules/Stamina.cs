namespace Server;

/// <summary>Stamina comes back by itself, a point at a time, up to what the player's rank allows.</summary>
public static class Stamina
{
    public static int Max(Account account) => MasterData.ExpUser.GetStamina(account.Rank);

    static TimeSpan Interval => TimeSpan.FromMinutes(Rule.Constant(Id.CONSTANTS.STAMINA_RECOVER_MINUTE));

    /// <summary>The stamina now. The next point counts from the last one, so no time is lost.</summary>
    public static int Now(Account account, DateTime now)
    {
        var missing = Max(account) - account.Stamina;
        if (missing > 0 && now >= account.StaminaNext)
        {
            var points = (int)Math.Min(missing, 1 + (now - account.StaminaNext) / Interval);
            account.Stamina += points;
            account.StaminaNext += points * Interval;
            missing -= points;
        }
        // While nothing is missing, the next point is one interval away. It is too when the clock was set back, or the
        // point would be long in coming.
        if (missing <= 0 || account.StaminaNext > now + Interval) account.StaminaNext = now + Interval;
        return account.Stamina;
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
        recover = Rule.Text(account.Stamina >= Max(account) ? now : account.StaminaNext),
        recover_count = account.StaminaPaid,
    };
}
