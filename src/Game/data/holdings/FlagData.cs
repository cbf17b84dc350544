using Network;

/// <summary>The game flags (<see cref="MasterFlag"/>) that the player has completed.</summary>
public sealed class FlagData : FlagStore
{
    public void SetData(ApiFlagList.ResultData res) => AddAll(res.flag_ids);

    /// <summary>
    /// Tells the server, and holds the flag once it has agreed. Nothing follows for a flag that is held already.
    /// </summary>
    public void Complete(int flag, Action? onSuccess = null)
    {
        if (Check(flag)) return;
        WebUtility.Connect(new ApiFlagComplete(flag), _ =>
        {
            AddData(flag);
            onSuccess?.Invoke();
        });
    }

    /// <summary>The flag by which clearing the quest asks for a review, or -1: it asks once.</summary>
    public int CheckReviewOpen(int quest_id) =>
        MasterData.Flag.Values.FirstOrDefault(row => row.type == Id.FLAG_TYPES.REVIEW_OPEN
            && row.param_1 == quest_id
            && !Check(row.id))?.id ?? -1;
}
