/*
 * Disp hands the key to the nested DrawParticle, whose overrides read the emitter, spread, speed,
 * pull and size from the key's numbers. Emitter, offset and speed all have a Z of 0, which keeps
 * the particles flat. Opacity follows one curve of Fades, chosen at construction.
 */
using System.Numerics;
using Engine;

namespace Qv;

/// <summary>Particles on the plane of the screen. They follow real time, whatever the player does.</summary>
public class AeLayerParticle(int size, int texture, int fade) : AeLayer
{
    /// <summary>
    /// Indexed by the constructor's fade. The fifth curve rises until .25 and falls from .75, so u
    /// = .1 and u = .9 both give .4.
    /// </summary>
    static readonly DrawParticleBase.FadeFunc[] Fades =
    [
        u => 1,
        u => 1 - u * u,
        u => 1 - u,
        u => u,
        u => u < .25f ? 4 * u : u < .75f ? 1 : 4 * (1 - u),
        u => 1,
    ];

    public static int FadeCount => Fades.Length;

    readonly DrawParticle draw_ = new(size, AeParticleData.Tex[texture], Fades[fade]);

    public override void Disp(AePlayer player, ref AePlayer.FrameData key) => draw_.Disp(player, ref key);

    public override void Reset() => draw_.Reset();

    sealed class DrawParticle(int size, Engine.Texture texture, DrawParticleBase.FadeFunc fade)
        : DrawParticleBase(size, texture)
    {
        protected override Vector3 Emitter(ref AePlayer.FrameData key) => new(key.XZ, key.XW, 0);

        protected override void Emit(ref Particle particle, ref AePlayer.FrameData key, float alpha)
        {
            var around = RandomAngle();
            // Crowds the particles towards the rim: v = .5 already lies at r = .75 of the spread.
            float v = Rng.Looks.Value, r = 1 - v * v;
            particle.Place += new Vector3(r * Math.Cos(around) * key.YX, r * Math.Sin(around) * key.YY, 0);
            var s = Rng.Looks.Range(1 - key.WZ, 1 + key.WZ);
            particle.FirstSize = s * key.WX;
            particle.SizeChange = s * key.WY;
            int towards = RandomAngle(), tilt = RandomAngle();
            particle.Speed = new Vector3(Math.Cos(towards), Math.Sin(towards), 0) * (Math.Sin(tilt) * key.YZ);
            particle.Pull.Y = -key.YW;
            particle.Alpha = alpha * fade(0);
        }

        protected override void Fade(ref Particle particle, float used, float alpha) =>
            particle.Alpha = alpha * fade(used);
    }
}
