using Engine;

namespace Qv;

/// <summary>The pictures of particles that need no atlas. Particle layers take theirs when they are made.</summary>
public static class AeParticleData
{
    static readonly string[] Paths = ["Qv/Star", "Qv/ShadedSpher", "Qv/FadedSphere", "Qv/ShadedFaded", "Qv/Bubble"];

    public static readonly Engine.Texture[] Tex = new Engine.Texture[Paths.Length];

    public static void Init()
    {
        for (var i = 0; i < Paths.Length; i++) Tex[i] = Resources.Load<Engine.Texture>(Paths[i])!;
    }
}
