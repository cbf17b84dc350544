namespace Engine;

/// <summary>A resource on its way: read and made on a worker, handed over on the main thread.</summary>
public sealed class ResourceLoad<T> : Wait where T : class
{
    public bool Done { get; private set; }

    /// <summary>Null until it is done, and when there is no such resource.</summary>
    public T? Result { get; private set; }

    public override bool KeepWaiting => !Done;

    public event Action<ResourceLoad<T>>? Completed;

    internal void Complete(T? result)
    {
        Result = result;
        Done = true;
        Completed?.Invoke(this);
    }
}
