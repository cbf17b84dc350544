namespace Qvam;

/// <summary>An asset on its way. A routine can wait for it.</summary>
public class Request : Engine.Wait
{
    public Request Prev, Next;

    /// <summary>Lent to it while it reads a downloaded item.</summary>
    public Reader? Reader;

    public int Group, Id;

    public Request() => Prev = Next = this;

    /// <summary>Of the item, for messages.</summary>
    internal string Name => Group < 0 ? path : Loader.GetItemPath(Group, Id) ?? $"number {Id}";

    private protected string path;

    /// <summary>Until its asset is there, or is known to be none.</summary>
    public bool Loading { get; protected set; } = true;

    public override bool KeepWaiting => Loading;

    /// <summary>One step, once a frame while it runs.</summary>
    public virtual void Update() { }

    /// <summary>The manager ends before the request does.</summary>
    public virtual void Abort() { }

    /// <summary>The caller gives the request back.</summary>
    public virtual void Release() { }

    /// <summary>There is no such asset.</summary>
    internal void EndEmpty() => Loading = false;

    /// <summary>Puts it at the end of the ring that the sentinel heads.</summary>
    public void Link(Request sentinel)
    {
        Prev = sentinel.Prev;
        Next = sentinel;
        Prev.Next = Next.Prev = this;
    }

    public void UnLink()
    {
        Prev.Next = Next;
        Next.Prev = Prev;
        Prev = Next = this;
    }
}
