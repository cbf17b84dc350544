namespace Engine;

/// <summary>The sound device. Without one everything keeps its time silently.</summary>
public static class Audio
{
    public static float Volume { get; set; } = 1;

    /// <summary>False while the silent device stands in.</summary>
    public static bool Heard => throw new NotImplementedException();
}

/// <summary>A recorded sound: Ogg Opus, decoded on a worker.</summary>
public sealed class Clip
{
    /// <summary>Throws <see cref="FormatException"/> when the bytes are no sound.</summary>
    public Clip(string name, byte[] ogg) => throw new NotImplementedException();

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Length => throw new NotImplementedException();

    /// <summary>Decoded and ready to be heard.</summary>
    public bool Ready => throw new NotImplementedException();

    /// <summary>Samples of all channels from a position, for level meters.</summary>
    public void Read(float[] into, int fromSample) => throw new NotImplementedException();

    /// <summary>Frees the samples once no source plays them.</summary>
    public void Release() => throw new NotImplementedException();
}

/// <summary>Plays one clip at a time.</summary>
public sealed class Source : Component
{
    public Clip Clip { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public bool Loop { get; set; }

    /// <summary>0 most important, 256 least.</summary>
    public int Priority { get; set; } = 128;

    /// <summary>Position in seconds.</summary>
    public float Time { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public bool Playing => throw new NotImplementedException();

    public void Play() => throw new NotImplementedException();

    public void Pause() => throw new NotImplementedException();

    public void Resume() => throw new NotImplementedException();

    public void Stop() => throw new NotImplementedException();
}
