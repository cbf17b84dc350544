using Engine;

/// <summary>Sits on a playing effect and returns it to its pool when its last particle is gone.</summary>
public sealed class EffectAutoReturn : Component
{
    Qv.Prefab pool_;

    /// <summary>True while it plays and is not back in its pool.</summary>
    public bool Active { get; private set; }

    public Particles[] Emitters { get; private set; } = [];

    public void Init(Qv.Prefab pool, Particles[] emitters)
    {
        Active = false;
        pool_ = pool;
        Emitters = emitters;
    }

    public void Play()
    {
        Active = true;
        Object.Active = true;
        foreach (var particles in Emitters) particles.Play();
    }

    /// <summary>Stops sending new particles.</summary>
    public void Stop()
    {
        foreach (var particles in Emitters) particles.Stop();
    }

    public void StopImmediate()
    {
        if (!Active) return;
        Active = false;
        pool_.ReturnObject(Object);
    }

    protected override void OnUpdate()
    {
        if (!Array.Exists(Emitters, static particles => particles.Playing)) StopImmediate();
    }
}
