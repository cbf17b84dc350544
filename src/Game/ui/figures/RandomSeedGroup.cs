using Engine;

/// <summary>
/// Gives all emitters of one effect the same seed each time it is switched on, so that its parts scatter alike.
/// </summary>
public sealed class RandomSeedGroup : Component
{
    public SceneObject[] Particles = [];

    /// <summary>The seed given last.</summary>
    public uint GlobalRandomSeed;

    /// <summary>The emitter that got it last.</summary>
    public Particles PS;

    protected override void OnEnable()
    {
        if (Particles.Length == 0) return;
        // 0 would scatter each in its own way.
        GlobalRandomSeed = (uint)Rng.Range(1, 999);
        foreach (var part in Particles)
        {
            part.Active = false;
            PS = part.Get<Particles>();
            PS.Seed = GlobalRandomSeed;
            part.Active = true;
        }
    }
}
