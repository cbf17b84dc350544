namespace Qvam;

/// <summary>
/// Requests for downloaded items by group and number: all who ask for an item within a scene share one.
/// </summary>
sealed class RequestCache<T> : Cache.ICleared where T : Request, new()
{
    readonly Dictionary<(int Group, int Id), T> requests = [];
    readonly bool keep;

    /// <param name="keep">Over scene changes, until they are removed one by one.</param>
    public RequestCache(bool keep = false)
    {
        this.keep = keep;
        Cache.Add(this);
    }

    public T Get(int grp, int id)
    {
        if (requests.TryGetValue((grp, id), out var request)) return request;
        request = new() { Group = grp, Id = id };
        if (Loader.TryGetItem(grp, id, out _))
        {
            requests[(grp, id)] = request;
            Loader.RequestManager.Entry(request);
        }
        else
        {
            Engine.Log.Error($"assets: group {grp} has no item {id}");
            request.EndEmpty();
        }
        return request;
    }

    public void Remove(T request)
    {
        if (requests.GetValueOrDefault((request.Group, request.Id)) == request)
            requests.Remove((request.Group, request.Id));
    }

    /// <summary>Requests that still load are kept for those who ask meanwhile.</summary>
    public void ChangeScene()
    {
        if (keep) return;
        foreach (var (place, request) in requests)
            if (!request.Loading) requests.Remove(place);
    }

    public void Release()
    {
        foreach (var request in requests.Values.ToArray()) request.Abort();
        requests.Clear();
    }
}
