/// <summary>Ids that the player has reached, each once, in the order in which they came.</summary>
public abstract class FlagStore
{
    public List<int> FlagIdList { get; } = [];

    public bool Check(int id) => FlagIdList.Contains(id);

    public void AddData(int id)
    {
        if (!Check(id)) FlagIdList.Add(id);
    }

    protected void AddAll(int[]? ids)
    {
        foreach (var id in ids ?? []) AddData(id);
    }
}
