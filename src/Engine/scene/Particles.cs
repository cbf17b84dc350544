using System.Numerics;
using Formats;

namespace Engine;

/// <summary>
/// Particles of one emitter; its numbers come from an object template. Begins by itself each time it is switched on,
/// and moves with its object.
/// </summary>
public sealed class Particles : Renderer
{
    struct Particle
    {
        public float Age, Life, X, Y, Fallen;
        public Vector2 Direction;
        public Change Size, Alpha, Speed, Turn;
    }

    record struct Change(float Start, float End)
    {
        public readonly float At(float t) => Start + (End - Start) * t;

        public readonly Change Plus(float amount) => new(Start + amount, End + amount);
    }

    Particle[] particles = [];
    ParticleSettings? settings;
    TemplateFile.Emitter emitter = null!;
    float time, due, waited;
    bool sending;
    uint random = 1;

    public bool Loop;

    /// <summary>Sends particles, or some still live.</summary>
    public bool Playing => sending || Count > 0;

    /// <summary>Living particles.</summary>
    public int Count { get; private set; }

    public float Speed = 1;

    /// <summary>Runs on real time, also while the game is paused.</summary>
    public bool Unscaled;

    /// <summary>The same seed scatters them the same way; 0 is another one each time.</summary>
    public uint Seed;

    public ParticleSettings Settings
    {
        get => settings!;
        set
        {
            settings = value;
            emitter = value.Emitter;
            SharedMaterial = value.Material;
        }
    }

    /// <summary>Goes on sending, from time 0 when it had come to its end.</summary>
    public void Play()
    {
        if (!sending) Begin();
    }

    /// <summary>No new particles; those that live end by themselves.</summary>
    public void Stop() => sending = false;

    /// <summary>Removes all particles and starts again from time 0 at the next update.</summary>
    public void Restart()
    {
        Count = 0;
        Begin();
    }

    protected internal override void OnEnable() => Restart();

    internal override void Animate()
    {
        if (settings == null) return;
        var seconds = (Unscaled ? Time.UnscaledDelta : Time.Delta) * Speed;
        Move(seconds);
        if (sending) Send(seconds);
    }

    protected internal override void Render(Camera camera)
    {
        if (Count == 0) return;
        Graphics.SetPass(Drawn!, emitter.Additive ? 1 : 0);
        var world = Object.World;
        var corners = Graphics.Quads(Count);
        var first = Color.FromPacked(emitter.StartColor);
        var last = Color.FromPacked(emitter.EndColor);
        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref particles[i];
            var t = particle.Age / particle.Life;
            var alpha = particle.Alpha.At(t <= emitter.Hold ? 0 : (t - emitter.Hold) / (1 - emitter.Hold));
            var color = new Color(Mixed(first.R, last.R), Mixed(first.G, last.G), Mixed(first.B, last.B),
                Mixed(first.A, last.A) * alpha).Packed;
            var (sin, cos) = MathF.SinCos(particle.Turn.At(t) * MathF.PI / 180);
            var half = particle.Size.At(t) / 2;
            var center = Vector3.Transform(new Vector3(particle.X, particle.Y, 0), world);
            var right = Vector3.TransformNormal(new Vector3(cos, sin, 0) * half, world);
            var up = Vector3.TransformNormal(new Vector3(-sin, cos, 0) * half * settings!.Aspect, world);
            Place(ref corners[i * 4], center - right - up, settings.U0, settings.V0);
            Place(ref corners[i * 4 + 1], center + right - up, settings.U1, settings.V0);
            Place(ref corners[i * 4 + 2], center + right + up, settings.U1, settings.V1);
            Place(ref corners[i * 4 + 3], center - right + up, settings.U0, settings.V1);

            float Mixed(float from, float to) => from + (to - from) * t;

            void Place(ref Vertex corner, Vector3 at, float u, float v) => corner.Set(at.X, at.Y, at.Z, u, v, color);
        }
    }

    void Begin()
    {
        sending = true;
        time = due = waited = 0;
        random = Seed == 0 ? (uint)Rng.Looks.Range(1, int.MaxValue) : Seed * 2654435761 | 1;
    }

    void Move(float seconds)
    {
        var left = 0;
        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life) continue;
            particle.Fallen += emitter.Fall * seconds;
            var path = particle.Direction * particle.Speed.At(particle.Age / particle.Life) * seconds;
            particle.X += path.X;
            particle.Y += path.Y - particle.Fallen * seconds;
            // The order of birth is the order of drawing.
            particles[left++] = particle;
        }
        Count = left;
    }

    void Send(float seconds)
    {
        if (seconds <= 0) return;
        waited += seconds;
        if (waited <= emitter.Delay) return;
        if (time == 0) Add(emitter.Burst);
        due += emitter.Rate * Math.Min(seconds, Math.Max(0, emitter.Duration - time));
        Add((int)due);
        due -= (int)due;
        time += seconds;
        if (time < emitter.Duration && emitter.Rate > 0) return;
        if (!Loop) sending = false;
        else if (time >= emitter.Duration) time = 0;
    }

    void Add(int count)
    {
        if (Count + count > particles.Length)
            Array.Resize(ref particles, Math.Max(Count + count, particles.Length * 2));
        for (; count > 0; count--)
        {
            var degrees = Between(emitter.Direction.From, emitter.Direction.To);
            var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
            particles[Count++] = new Particle
            {
                Life = Math.Max(.001f, Between(emitter.Life.From, emitter.Life.To)),
                X = Between(-emitter.AreaX, emitter.AreaX) + cos * emitter.Ring,
                Y = Between(-emitter.AreaY, emitter.AreaY) + sin * emitter.Ring,
                Direction = new(cos, sin),
                Size = Over(emitter.Size),
                Alpha = Over(emitter.Alpha),
                Speed = Over(emitter.Speed),
                Turn = Over(emitter.Turn).Plus(emitter.Face ? degrees : 0),
            };
        }
    }

    /// <summary>A number that does not change over the life keeps its first random value.</summary>
    Change Over(TemplateFile.Range range)
    {
        var start = Between(range.From, range.To);
        return new(start,
            (range.EndFrom, range.EndTo) == (range.From, range.To) ? start : Between(range.EndFrom, range.EndTo));
    }

    float Between(float from, float to)
    {
        random ^= random << 13;
        random ^= random >> 17;
        random ^= random << 5;
        return from + (to - from) * (random >> 8) / (1 << 24);
    }
}
