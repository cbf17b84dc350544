namespace Qvam;

/// <summary>A request that ends in one object, or in null when the item is of another kind.</summary>
public abstract class Request<T> : Request where T : class
{
    public T? Asset { get; private set; }

    /// <summary>Ends the request; null when there is no such asset.</summary>
    internal void End(object? asset)
    {
        Asset = asset as T;
        Loading = false;
    }

    /// <summary>Takes a resource that comes with the game.</summary>
    internal void Fetch(string from)
    {
        Group = -1;
        path = from;
        Engine.Resources.LoadAsync<T>(from).Completed += load => End(load.Result);
        Loader.RequestManager.Run(this);
    }
}
