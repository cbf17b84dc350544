/*
 * Emits particles around a point in space; each starts off along the direction in which it was
 * placed, under a constant pull. The constructors pick one of three nested classes, each built on
 * the one before: a plain texture, one atlas sprite, or a run of sprites. Fade progress and
 * current picture are kept in the particle and move on by calls, not by elapsed time.
 */
using System.Numerics;
using Engine;

namespace Qv;

/// <summary>Particles in space: balls or sprites, also animated ones, that fade in and out by themselves.</summary>
public class AeLayerParticle3d : AeLayer
{
    readonly DrawParticle draw_;

    public AeLayerParticle3d(int size, int texture, float gx, float gy, float gz, float fade) =>
        draw_ = new(size, AeParticleData.Tex[texture], new(gx, gy, gz), fade);

    /// <summary>
    /// Fewer than two pictures leave nothing to animate, so the still class is taken and frames is
    /// not used.
    /// </summary>
    public AeLayerParticle3d(
        int size, Atlas atlas, int no, int anime, int frames, float gx, float gy, float gz, float fade) =>
        draw_ = anime < 2 ? new DrawParticleAtlas(size, atlas, no, new(gx, gy, gz), fade)
            : new DrawParticleAtlasAnime(size, atlas, no, anime, frames, new(gx, gy, gz), fade);

    public override void Disp(AePlayer player, ref AePlayer.FrameData key) => draw_.Disp(player, ref key);

    public override void Reset() => draw_.Reset();

    class DrawParticle(int size, Engine.Texture? texture, Vector3 gravity, float fadeRate)
        : DrawParticleBase(size, texture)
    {
        protected override Vector3 Emitter(ref AePlayer.FrameData key) => new(key.XZ, key.XW, key.YX);

        protected override void Emit(ref Particle particle, ref AePlayer.FrameData key, float alpha)
        {
            // q is the height on a ball and c the width there: q * 16384 spans a quarter turn
            // either way, so c is 1 at q = 0, about .71 at q = .5 and 0 at the poles.
            var q = Rng.Looks.Range(-1f, 1f);
            var c = Math.Cos((int)(q * 16384));
            var around = RandomAngle();
            var towards = new Vector3(c * Math.Cos(around), c * Math.Sin(around), q);
            particle.Place += towards * new Vector3(key.YY, key.YZ, key.YW);
            var s = Rng.Looks.Range(1 - key.WW, 1 + key.WW);
            particle.FirstSize = s * key.WY;
            particle.SizeChange = s * key.WZ;
            particle.Speed = towards * key.WX;
            particle.Pull = gravity;
            // The used share of life at which fading turns from in to out. With XY = .01 and
            // fadeRate = .05 it is .8. A fadeRate of 0 with a positive XY gives minus infinity,
            // and Fade then leaves the opacity alone.
            particle.FadeOut = 1 - key.XY / fadeRate;
        }

        protected override void Fade(ref Particle particle, float used, float alpha)
        {
            // A life too short for both ways shows the layer's own opacity.
            if (particle.FadeOut > 0)
                alpha *= particle.Fade = global::System.Math.Clamp(
                    particle.Fade + (used < particle.FadeOut ? fadeRate : -fadeRate), 0, 1);
            particle.Alpha = alpha;
        }

        protected override (Engine.Texture, Engine.Texture?, int) Look(Engine.Texture builtIn) => (builtIn, null, 3);
    }

    class DrawParticleAtlas(int size, Atlas atlas, int no, Vector3 gravity, float fadeRate)
        : DrawParticle(size, null, gravity, fadeRate)
    {
        /// <summary>
        /// The pictures of an animation must follow one another in the atlas, from no to no + anime
        /// - 1.
        /// </summary>
        protected override Atlas.Texture SpriteOf(in Particle particle) => atlas[no + particle.Anime];

        protected override (Engine.Texture, Engine.Texture?, int) Look(Engine.Texture builtIn)
        {
            // Textures come from sprite no alone, whatever picture a particle has reached.
            var sprite = atlas[no];
            return (sprite.Tex!, sprite.TexA, Graphic.AddPass + (sprite.TexA == null ? 0 : 4));
        }
    }

    sealed class DrawParticleAtlasAnime(
        int size, Atlas atlas, int no, int anime, int frames, Vector3 gravity, float fadeRate)
        : DrawParticleAtlas(size, atlas, no, gravity, fadeRate)
    {
        protected override void Emit(ref Particle particle, ref AePlayer.FrameData key, float alpha)
        {
            base.Emit(ref particle, ref key, alpha);
            Animate(ref particle);
        }

        protected override void Fade(ref Particle particle, float used, float alpha)
        {
            base.Fade(ref particle, used, alpha);
            Animate(ref particle);
        }

        void Animate(ref Particle particle)
        {
            // With frames = 3 the picture changes on each third call, and anime = 4 runs 0, 1, 2,
            // 3, 0. The call from Emit counts too.
            if (++particle.AnimeTicks < frames) return;
            particle.AnimeTicks = 0;
            particle.Anime = (particle.Anime + 1) % anime;
        }
    }
}
