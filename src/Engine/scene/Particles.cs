namespace Engine;

/// <summary>Particles of one emitter; its numbers come from an object template.</summary>
public sealed class Particles : Renderer
{
    public bool Loop;
    public bool Playing { get; private set; }

    /// <summary>Living particles.</summary>
    public int Count => throw new NotImplementedException();

    public float Speed = 1;

    /// <summary>Runs on real time, also while the game is paused.</summary>
    public bool Unscaled;

    public ParticleSettings Settings;

    public void Play() => throw new NotImplementedException();

    /// <summary>No new particles; those that live end by themselves.</summary>
    public void Stop() => throw new NotImplementedException();

    /// <summary>Removes all particles and starts again from time 0 at the next update.</summary>
    public void Restart() => throw new NotImplementedException();

    protected internal override void Render(Camera camera) => throw new NotImplementedException();
}

/// <summary>A number that is random between two at birth, and may change over the life to a random one between two others.</summary>
public record struct ParticleRange(float From, float To, float EndFrom, float EndTo)
{
    public ParticleRange(float value) : this(value, value, value, value) { }
}

/// <summary>What an emitter sends out. Seconds, game units and degrees.</summary>
public sealed class ParticleSettings
{
    /// <summary>Sent at once when it starts.</summary>
    public int Burst;

    /// <summary>Sent each second, for <see cref="Duration"/> seconds.</summary>
    public float Rate;

    public float Duration = 1;
    public ParticleRange Life = new(1), Size = new(10), Alpha = new(1), Speed = new(0), Direction = new(0), Turn = new(0);

    /// <summary>Downward pull in units a second, each second.</summary>
    public float Fall;

    /// <summary>Half width and half height of the area where particles begin.</summary>
    public float AreaX, AreaY;

    public uint StartColor = 0xFFFFFFFF, EndColor = 0xFFFFFFFF;
    public bool Additive;

    /// <summary>The picture on each particle, as a part of a texture.</summary>
    public Texture Texture;

    public float U0, V0, U1 = 1, V1 = 1;

    /// <summary>Height of the picture when its width is 1.</summary>
    public float Aspect = 1;
}
