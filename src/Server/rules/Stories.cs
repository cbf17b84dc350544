namespace Server;

/// <summary>
/// Which adventures wait to be played. Only the completed ones are stored, so older accounts get new stories too.
/// </summary>
public static class Stories
{
    public static int[] Pending(Account account) =>
    [
        .. MasterData.Adventure.Values
            .Where(story => Quests.Cleared(account, story.target_id) && !account.CompletedStories.Contains(story.id))
            .Select(story => story.id),
    ];
}
