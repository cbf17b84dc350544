using Flag = Id.TUTORIAL_FLAGS;

namespace Server;

/// <summary>
/// The flags of the first tutorial. The game reports each step in a request of its own, after the action. A kill
/// between the two would repeat the action, so the operation itself sets the flag too.
/// </summary>
public static class Tutorial
{
    public static bool Runs(Account account) => !Holds(account, Flag.FIRST_END);

    /// <summary>The tutorial runs, and this step is still to come.</summary>
    public static bool Awaits(Account account, Flag step) => Runs(account) && !Holds(account, step);

    /// <summary>Nothing after the tutorial.</summary>
    public static void Reach(Account account, Flag step)
    {
        if (Runs(account)) account.TutorialFlags.Add((int)step);
    }

    /// <summary>For an action that the tutorial asks for twice.</summary>
    public static void Reach(Account account, Flag first, Flag second) =>
        Reach(account, Holds(account, first) ? second : first);

    static bool Holds(Account account, Flag flag) => account.TutorialFlags.Contains((int)flag);
}
