namespace Engine;

public sealed class FigureAnimation
{
    public string Name = "";
    public float Seconds;
    public FigureTrack[] Tracks = [];

    /// <summary>Which picture a slot shows from a time on, in order of time; picture -1 shows none.</summary>
    public FigureSwap[] Swaps = [];

    /// <summary>In order of time.</summary>
    public FigureEventKey[] Events = [];
}
