using static Network.ApiGetOpenedQuest;

namespace Server;

/// <summary>What is open on the map.</summary>
public static class Quests
{
    public static bool IsOpen(Account account, MasterField.Items field) =>
        field.id == Rule.Constant(Id.CONSTANTS.FIELD_INIT_ID) || Cleared(account, field.open_condition);

    public static bool IsOpen(Account account, MasterRegion.Items region, DateTime now) =>
        (region.id == Rule.Constant(Id.CONSTANTS.REGION_INIT_ID) || Cleared(account, region.open_condition))
        // The first tutorial leads through the story alone: an event's opening would cut in on the guide.
        && (region.category != Id.REGION_CATEGORY.EVENT || !Tutorial.Runs(account))
        && Rule.Runs(region.event_id, now)
        && IsOpen(account, MasterData.Field[region.field]);

    public static bool IsOpen(Account account, MasterQuest.Items quest, DateTime now) =>
        Cleared(account, quest.open_condition)
        && Rule.Runs(quest.event_id, now)
        && IsOpen(account, MasterData.Region[quest.place], now);

    public static QuestState State(Account account, MasterQuest.Items quest, DateTime now)
    {
        if (!IsOpen(account, quest, now)) return QuestState.DISABLED;
        if (account.ClearedQuests.Contains(quest.id)) return QuestState.COMPLETED;
        // A new quest without such a flag would hide the areas that open after it.
        var flag = MasterData.Flag.CheckAreaOpen(quest.id);
        return flag > 0 && !account.Flags.Contains(flag) ? QuestState.IS_NEW : QuestState.ENABLED;
    }

    public static int PlaysLeft(Account account, MasterQuestLimit.Items limit) =>
        Math.Max(0, limit.day_limit - account.LimitPlays.GetValueOrDefault(limit.id));

    public static bool Cleared(Account account, int quest) => quest <= 0 || account.ClearedQuests.Contains(quest);
}
