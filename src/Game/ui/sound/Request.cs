namespace Sound;

/// <summary>One sound that a player is to play. Requests are used again and again.</summary>
sealed class Request
{
    static readonly Stack<Request> pool_ = new();

    public Engine.Clip? Clip;

    /// <summary>The load that will bring the clip; null when it is there from the start.</summary>
    public Qvam.AudioClip? Stream;

    public float Volume;

    /// <summary>Seconds until it begins.</summary>
    public float Wait;

    public bool Loop;
    public int Priority;

    public static Request GetObject() => pool_.TryPop(out var request) ? request : new();

    public void ReturnObject()
    {
        Stream?.Release();
        Clip = null;
        Stream = null;
        pool_.Push(this);
    }
}
