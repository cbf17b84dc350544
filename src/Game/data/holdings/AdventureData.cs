/// <summary>Scenario scenes (<see cref="MasterAdventure"/>) that are open and wait to be played.</summary>
public sealed class AdventureData : FlagStore
{
    /// <summary>
    /// Started since the login. One that waits all the same is damaged, or the server has not answered yet.
    /// </summary>
    readonly HashSet<int> begun_ = [];

    public void SetData(int[] ids) => AddAll(ids);

    public void Remove(int id) => FlagIdList.Remove(id);

    /// <summary>The story starts now, and is not offered again before the next login.</summary>
    public void Begin(int id) => begun_.Add(id);

    /// <summary>Reports a story as played and takes its reward. Nothing is sent for one that does not wait.</summary>
    public void Complete(int id)
    {
        if (!Check(id)) return;
        var request = new Network.ApiAdvComplete(id);
        WebUtility.Connect(request, _ =>
        {
            GameUtil.AddItemData(request.Result.reward);
            Remove(id);
        });
    }

    /// <summary>The first that waits at that kind of place, or null.</summary>
    public MasterAdventure.Items? GetAdventure(int place_type) =>
        MasterData.Adventure.Values.FirstOrDefault(row => (int)row.place_type == place_type && IsDue(row.id));

    public MasterAdventure.Items? GetRegionAdventure(int region_id) =>
        MasterData.Adventure.Values.FirstOrDefault(row => row.place_id == region_id && IsDue(row.id));

    bool IsDue(int id) => Check(id) && !begun_.Contains(id);
}
