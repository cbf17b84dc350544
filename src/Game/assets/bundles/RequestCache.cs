namespace Qvam;

/// <summary>Requests for downloaded items by group and number: all who ask for an item share one.</summary>
sealed class RequestCache<T> where T : Request, new()
{
    readonly Dictionary<(int Group, int Id), T> requests_ = [];

    public T Get(int grp, int id)
    {
        if (requests_.TryGetValue((grp, id), out var request)) return request;
        request = new() { Group = grp, Id = id };
        if (Loader.TryGetItem(grp, id, out _))
        {
            requests_[(grp, id)] = request;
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
        if (requests_.GetValueOrDefault((request.Group, request.Id)) == request)
            requests_.Remove((request.Group, request.Id));
    }

    /// <summary>Requests that still load are kept for those who ask meanwhile.</summary>
    public void ChangeScene()
    {
        foreach (var (place, request) in requests_)
            if (!request.Loading) requests_.Remove(place);
    }

    public void Release()
    {
        foreach (var request in requests_.Values.ToArray()) request.Abort();
        requests_.Clear();
    }
}
