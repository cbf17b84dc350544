/// <summary>Takes an opacity evenly to its target in so many seconds, from wherever it stands.</summary>
struct AlphaFade(float target, float seconds)
{
    public readonly bool Done => seconds <= 0;

    /// <summary>The opacity after this frame.</summary>
    public float Step(float alpha)
    {
        var left = seconds;
        seconds -= Engine.Time.Delta;
        return Done ? target : alpha + (target - alpha) * (Engine.Time.Delta / left);
    }
}
