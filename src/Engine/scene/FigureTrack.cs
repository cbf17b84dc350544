namespace Engine;

/// <summary>
/// Keys of one channel of one bone, added to the resting pose (scales are multiplied); between keys the value moves
/// along half a cosine wave.
/// </summary>
public sealed class FigureTrack
{
    public int Bone;
    public FigureChannel Channel;
    public float[] Times = [];
    public float[] Values = [];

    internal float At(float time)
    {
        if (Times.Length == 0) return Channel >= FigureChannel.ScaleX ? 1 : 0;
        var next = 0;
        while (next < Times.Length && Times[next] <= time) next++;
        if (next == 0) return Values[0];
        if (next == Times.Length) return Values[^1];
        var t = (time - Times[next - 1]) / (Times[next] - Times[next - 1]);
        return Values[next - 1] + (Values[next] - Values[next - 1]) * (1 - MathF.Cos(MathF.PI * t)) / 2;
    }
}
