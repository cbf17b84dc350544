/// <summary>The way from one wave to the next.</summary>
public interface ITransition
{
    /// <summary>Called once a frame while it is active.</summary>
    void Update();

    void Start();

    bool Active { get; }
}
