namespace Engine;

/// <summary>What a routine can yield to wait for something.</summary>
public abstract class Wait
{
    /// <summary>Asked once a frame.</summary>
    public abstract bool KeepWaiting { get; }
}
