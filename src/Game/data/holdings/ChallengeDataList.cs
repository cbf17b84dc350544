using Network;

/// <summary>The challenges that the player can see, by <see cref="MasterChallenges"/> id.</summary>
public sealed class ChallengeDataList()
    : HoldDataList<ChallengeData, Api.CommonChallengeResultData>(
        static record => record.cid, static record => new(record))
{
    /// <summary>How many rewards wait on that tab of the challenge screen.</summary>
    public int CountGoal(int tab_id) => CountOf(tab_id, static (challenge, tab) =>
        challenge.IsKnown && !challenge.Fin && challenge.Mst.story_id == tab && challenge.IsGoal);
}
