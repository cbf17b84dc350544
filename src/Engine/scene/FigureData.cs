namespace Engine;

/// <summary>
/// A skeleton with its pictures and movements; shared by all figures made from it. Its units have their origin at the
/// ground point, x to the right, y up.
/// </summary>
public sealed class FigureData
{
    public string Name = "";
    public Texture? Texture;
    public FigureBone[] Bones = [];

    /// <summary>Pictures in drawing order, back to front.</summary>
    public FigureSlot[] Slots = [];

    public FigureAnimation[] Animations = [];

    /// <summary>Game units for one unit of the data.</summary>
    public float Scale = 1;

    /// <summary>Bounds in the resting pose, in units of the data.</summary>
    public float X, Y, Width, Height;

    Material? material;

    /// <summary>One for all figures of these data, so that neighbours share a draw call.</summary>
    internal Material Material => material ??= new Material("Figure") { MainTexture = Texture };

    internal FigureAnimation? Find(string animation) => Array.Find(Animations, known => known.Name == animation);
}

/// <summary>Parents stand before their children.</summary>
public sealed class FigureBone
{
    public string Name = "";
    public int Parent = -1;

    /// <summary>Pivot.</summary>
    public float X, Y;

    /// <summary>
    /// Degrees counter-clockwise in the character's resting pose, before any movement; pictures are given unturned.
    /// </summary>
    public float Turn;

    /// <summary>Follows the place of its parent but not its turn, like a cup that is held level.</summary>
    public bool Upright;
}

/// <summary>One picture hung on a bone; several pictures can take its place (closed eyes, open mouth).</summary>
public sealed class FigureSlot
{
    public string Name = "";
    public int Bone;

    /// <summary>The first one is shown unless a movement says otherwise.</summary>
    public FigurePicture[] Pictures = [];
}

/// <summary>Part of the texture and where it lies with all bones unturned, lower left and upper right corner.</summary>
public sealed class FigurePicture
{
    public string Name = "";
    public float X0, Y0, X1, Y1, U0, V0, U1, V1;
}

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

/// <summary>What a track changes: offset in units of the data, degrees counter-clockwise, factors.</summary>
public enum FigureChannel
{
    X,
    Y,
    Turn,
    ScaleX,
    ScaleY,
}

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

public record struct FigureSwap(float Time, int Slot, int Picture);

public record struct FigureEventKey(float Time, string Name, string Value);
