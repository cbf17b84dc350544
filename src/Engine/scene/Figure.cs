using System.Numerics;

namespace Engine;

/// <summary>A skeleton with its pictures and movements; shared by all figures made from it.</summary>
public sealed class FigureData
{
    public string Name = "";
    public Texture Texture;
    public FigureBone[] Bones = [];

    /// <summary>Pictures in drawing order, back to front.</summary>
    public FigureSlot[] Slots = [];

    public FigureAnimation[] Animations = [];

    /// <summary>Game units for one unit of the data.</summary>
    public float Scale = 1;

    /// <summary>Bounds in the resting pose, in units of the data, y up from the ground point.</summary>
    public float X, Y, Width, Height;
}

/// <summary>Parents stand before their children. Pivot in units of the data, y up.</summary>
public sealed class FigureBone
{
    public string Name = "";
    public int Parent = -1;
    public float X, Y;
}

/// <summary>One picture hung on a bone; several pictures can take its place (closed eyes, open mouth).</summary>
public sealed class FigureSlot
{
    public string Name = "";
    public int Bone;
    public FigurePicture[] Pictures = [];
}

/// <summary>Part of the texture and where it lies in the resting pose, lower left and upper right corner.</summary>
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

    /// <summary>Which picture a slot shows from a time on.</summary>
    public FigureSwap[] Swaps = [];

    public FigureEventKey[] Events = [];
}

public enum FigureChannel
{
    X,
    Y,
    Turn,
    ScaleX,
    ScaleY,
}

/// <summary>Keys of one channel of one bone; between keys the value moves along half a cosine wave.</summary>
public sealed class FigureTrack
{
    public int Bone;
    public FigureChannel Channel;
    public float[] Times = [];
    public float[] Values = [];
}

public record struct FigureSwap(float Time, int Slot, int Picture);

public record struct FigureEventKey(float Time, string Name, string Value);

/// <summary>An animation playing on one track of a figure.</summary>
public sealed class FigureTrackEntry
{
    public string Name { get; internal set; }
    public bool Loop { get; internal set; }

    /// <summary>Seconds since its start; settable.</summary>
    public float Time { get; set; }

    /// <summary>Length in seconds.</summary>
    public float End { get; internal set; }

    public bool Complete { get; internal set; }
}

/// <summary>Shows a skeleton figure and plays its movements, on scaled time.</summary>
public sealed class Figure : Renderer
{
    public FigureData Data { get; set; }
    public Color Color = Color.White;

    /// <summary>1, or -1 for mirrored.</summary>
    public float ScaleX = 1;

    public float Speed = 1;

    /// <summary>Event name and its text.</summary>
    public event Action<string, string> Event;

    public bool Has(string animation) => throw new NotImplementedException();

    public FigureTrackEntry Set(int track, string animation, bool loop) => throw new NotImplementedException();

    /// <summary>After the one that plays, and not before the delay.</summary>
    public FigureTrackEntry Add(int track, string animation, bool loop, float delay = 0) => throw new NotImplementedException();

    /// <summary>Fades the track out over the mix time.</summary>
    public FigureTrackEntry SetEmpty(int track, float mix) => throw new NotImplementedException();

    public void ClearTracks() => throw new NotImplementedException();

    /// <summary>Moves on by scaled seconds and applies the pose; 0 only applies it.</summary>
    public void Advance(float seconds) => throw new NotImplementedException();

    /// <summary>In world units relative to the object: left, bottom, width, height.</summary>
    public Vector4 Bounds => throw new NotImplementedException();

    /// <summary>World pose of a bone; false when there is none of that name.</summary>
    public bool TryGetBone(string name, out Vector3 position, out float degrees) => throw new NotImplementedException();

    protected internal override void Render(Camera camera) => throw new NotImplementedException();

    void OnEvent(string name, string value) => Event?.Invoke(name, value);
}
