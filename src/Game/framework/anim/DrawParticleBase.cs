using System.Numerics;
using Engine;

namespace Qv;

/// <summary>
/// An emitter with its particles in a ring: the oldest at the start, the next one goes in at the end. When more are
/// born than the ring holds, the older ones are forgotten.
/// </summary>
public abstract class DrawParticleBase : DrawObject
{
    /// <summary>Opacity for the used share of a life.</summary>
    public delegate float FadeFunc(float rate);

    protected struct Particle
    {
        public Vector3 Place, Speed, Pull;
        public Vector3 Color, FirstColor, ColorChange;
        public float Alpha, Size, FirstSize, SizeChange;

        /// <summary>From 1 down; drawn down to 0.</summary>
        public float Life;
        public float LifeRate;

        /// <summary>3D: its own fading, and the used share of the life from which it fades out.</summary>
        public float Fade, FadeOut;

        /// <summary>Which sprite of a cycle it shows, and for how many updates already.</summary>
        public int Anime, AnimeTicks;
    }

    readonly int buf_size_;
    Particle[]? list_; // made by the first particle
    int start_, end_;
    float rate_ = 1; // updates until the next particle
    Vector3 bfo_; // the emitter before this update

    readonly Engine.Texture? tex_;
    Attribute attr_;
    int pass_;
    float aex_, aey_;

    protected DrawParticleBase(int size, Engine.Texture? texture)
    {
        buf_size_ = (int)BitOperations.RoundUpToPowerOf2((uint)global::System.Math.Max(size, 1));
        tex_ = texture;
    }

    int and_ => buf_size_ - 1;

    public void Reset()
    {
        rate_ = 1;
        start_ = end_ = 0;
    }

    /// <summary>Moves the particles on by the real time that has passed and queues them.</summary>
    public void Disp(AePlayer player, ref AePlayer.FrameData key)
    {
        for (var i = Sys.UnscaledDeltaFrame; i > 0; i--) Update(player, ref key);
        aex_ = player.X;
        aey_ = player.Y;
        attr_ = key.Attr;
        (Tex, TexA, pass_) = Look(tex_!);
        Disp();
    }

    /// <summary>Emitter position of a key.</summary>
    protected abstract Vector3 Emitter(ref AePlayer.FrameData key);

    /// <summary>Gives a new particle its place around the emitter, its size and its movement.</summary>
    protected abstract void Emit(ref Particle particle, ref AePlayer.FrameData key, float alpha);

    /// <summary>
    /// Sets <see cref="Particle.Alpha"/> for the used share of the life; <paramref name="alpha"/> is that of the layer.
    /// </summary>
    protected abstract void Fade(ref Particle particle, float used, float alpha);

    /// <summary>One thirtieth of a second.</summary>
    void Update(AePlayer player, ref AePlayer.FrameData key)
    {
        var alpha = key.Color.a / 255f * player.Strength;
        for (var i = end_; i != start_;)
        {
            i = i - 1 & and_;
            Age(ref list_![i], alpha);
        }
        while (start_ != end_ && list_![start_].Life < 0) start_ = start_ + 1 & and_;

        var emitter = Emitter(ref key);
        if (((int)player.Flip & 1) != 0) emitter.X = -emitter.X;
        if (((int)player.Flip & 2) != 0) emitter.Y = -emitter.Y;
        if (key.XX > 0) EmitAll(ref key, emitter, alpha);
        bfo_ = emitter;
    }

    // Particles are born along the way that the emitter has gone, so that it leaves an even trail.
    void EmitAll(ref AePlayer.FrameData key, Vector3 emitter, float alpha)
    {
        list_ ??= new Particle[buf_size_];
        // More than the ring holds would only replace each other.
        for (var left = buf_size_; rate_ < 1; rate_ = --left > 0 ? rate_ + key.XX : 1)
        {
            ref var born = ref list_[end_];
            born = new() { Place = Vector3.Lerp(bfo_, emitter, rate_), Life = 1, LifeRate = key.XY };
            Emit(ref born, ref key, alpha);
            born.Size = born.FirstSize;
            born.Color = born.FirstColor = Rgb(key.Color);
            born.ColorChange = Rgb(key.Color2) - born.Color;
            end_ = end_ + 1 & and_;
        }
        rate_ -= 1;
    }

    void Age(ref Particle particle, float alpha)
    {
        particle.Life -= particle.LifeRate;
        particle.Place += particle.Speed;
        particle.Speed += particle.Pull;
        var used = 1 - particle.Life;
        particle.Size = particle.FirstSize + used * particle.SizeChange;
        particle.Color = particle.FirstColor + used * particle.ColorChange;
        Fade(ref particle, used, alpha);
    }

    /// <summary>The sprite of a particle; null for a whole texture.</summary>
    protected virtual Atlas.Texture? SpriteOf(in Particle particle) => null;

    /// <summary>
    /// Textures and material pass for this frame, when the layer shows one of the built-in pictures or not.
    /// </summary>
    protected virtual (Engine.Texture Tex, Engine.Texture? TexA, int Pass) Look(Engine.Texture builtIn) =>
        (builtIn, null, Graphic.AddPass);

    /// <summary>Particles that are seen.</summary>
    internal int Living
    {
        get
        {
            var living = 0;
            for (var i = start_; i != end_; i = i + 1 & and_)
                if (list_![i].Life >= 0) living++;
            return living;
        }
    }

    public override void Draw()
    {
        var living = Living;
        if (living == 0 || Tex == null) return;
        SetMaterial(Graphic.MatTable[(int)attr_], Tex, TexA, pass_);
        var corners = Graphics.Quads(living);
        for (var i = end_; i != start_;)
        {
            i = i - 1 & and_;
            if (!(list_![i].Life >= 0)) continue;
            Fill(corners, in list_[i]);
            corners = corners[4..];
        }
    }

    void Fill(Span<Vertex> corners, in Particle particle)
    {
        var sprite = SpriteOf(in particle);
        var uv = sprite?.Uv ?? Position4.INIT;
        var (x0, y0, x1, y1) = sprite == null ? (0, 0, 1, 1) : (sprite.X0, sprite.Y0, sprite.X1, sprite.Y1);
        float side = 2 * particle.Size, z = particle.Place.Z;
        float left = particle.Place.X + aex_ - particle.Size, bottom = particle.Place.Y + aey_ - particle.Size;
        var color = new Color(particle.Color.X, particle.Color.Y, particle.Color.Z, particle.Alpha).Packed;
        corners[0].Set(left + side * x0, bottom + side * y0, z, uv.X0, uv.Y0, color);
        corners[1].Set(left + side * x1, bottom + side * y0, z, uv.X1, uv.Y1, color);
        corners[2].Set(left + side * x1, bottom + side * y1, z, uv.X2, uv.Y2, color);
        corners[3].Set(left + side * x0, bottom + side * y1, z, uv.X3, uv.Y3, color);
    }

    static Vector3 Rgb(ColorEx color) => new Vector3(color.r, color.g, color.b) / 255;

    protected static int RandomAngle() => Rng.Looks.Range(0, 65536);
}
