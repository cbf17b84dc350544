namespace Qvam;

/// <summary>Requests for downloaded items by group and number: all who ask for an item share one.</summary>
sealed class RequestCache<T> where T : Request, new()
{
    readonly Dictionary<(int Group, int Id), T> requests = [];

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
        foreach (var (place, request) in requests)
            if (!request.Loading) requests.Remove(place);
    }

    public void Release()
    {
        foreach (var request in requests.Values.ToArray()) request.Abort();
        requests.Clear();
    }
}
