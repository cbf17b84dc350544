using Flag = Id.TUTORIAL_FLAGS;

namespace Server;

/// <summary>
/// The flags of the first tutorial. The game reports a finished step in a request of its own. If it were killed before
/// that, the step would be done twice, so the operation that does the step sets the flag too.
/// </summary>
public static class Tutorial
{
    public static bool Runs(Account account) => !Holds(account, Flag.FIRST_END);

    /// <summary>The tutorial runs, and this step is still to come.</summary>
    public static bool Awaits(Account account, Flag step) => Runs(account) && !Holds(account, step);

    /// <summary>Marks a step as done. Does nothing after the tutorial.</summary>
    public static void Reach(Account account, Flag step)
    {
        if (Runs(account)) account.TutorialFlags.Add((int)step);
    }

    /// <summary>
    /// Marks the first of two steps that ask for the same action, or the second one when the first is done.
    /// </summary>
    public static void Reach(Account account, Flag first, Flag second) =>
        Reach(account, Holds(account, first) ? second : first);

    static bool Holds(Account account, Flag flag) => account.TutorialFlags.Contains((int)flag);
}
