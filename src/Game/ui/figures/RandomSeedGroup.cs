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

    /// <summary>Groups all emitters directly below an effect's root.</summary>
    public static void Add(SceneObject effect)
    {
        var group = effect.Add<RandomSeedGroup>();
        group.Particles = [.. effect.Children.Where(part => part.Get<Particles>() != null)];
        group.OnEnable();
    }

    protected override void OnEnable()
    {
        if (Particles.Length == 0) return;
        // 0 would scatter each in its own way.
        GlobalRandomSeed = (uint)Rng.Looks.Range(1, 999);
        foreach (var part in Particles)
        {
            part.Active = false;
            PS = part.Get<Particles>()!;
            PS.Seed = GlobalRandomSeed;
            part.Active = true;
        }
    }
}
