namespace Server;

/// <summary>The checks that all debug requests share; each refuses what fails it.</summary>
static class DebugRule
{
    public static T Row<T>(MasterBase<T> table, int id) where T : class, IMasterItem =>
        table.Find(id) ?? throw new Refusal("id");

    public static T Held<T>(List<T> held, Predicate<T> hasUid) where T : class =>
        held.Find(hasUid) ?? throw new Refusal("uid");

    public static int Within(int value, int least, int most) =>
        value >= least && value <= most ? value : throw new Refusal("value");

    public static int Within(int value, int least, Id.CONSTANTS most) => Within(value, least, Rule.Constant(most));
}
