using System.Collections;

namespace Engine;

/// <summary>Behaviour of a scene object. Hooks run in the order in which the components were made.</summary>
public abstract class Component
{
    /// <summary>The object that carries it.</summary>
    public SceneObject Object { get; internal set; }

    /// <summary>Per-frame hooks and drawing stop while it is off.</summary>
    public bool Enabled { get; set; } = true;

    public bool Destroyed { get; internal set; }

    /// <summary>At once, inside <see cref="SceneObject.Add{T}"/>.</summary>
    protected internal virtual void OnCreate() { }

    /// <summary>Each time it begins to take part in the frame.</summary>
    protected internal virtual void OnEnable() { }

    /// <summary>Once, before the first update.</summary>
    protected internal virtual void OnStart() { }

    protected internal virtual void OnUpdate() { }

    protected internal virtual void OnLateUpdate() { }

    /// <summary>The window was minimised or lost the focus (true), or is back (false).</summary>
    protected internal virtual void OnPause(bool paused) { }

    protected internal virtual void OnDestroy() { }

    /// <summary>Runs the steps now up to the first yield, then one step a frame; ends with this component. Null waits a frame, a <see cref="Wait"/> as long as it says, a <see cref="Routine"/> for its end.</summary>
    public Routine StartRoutine(IEnumerator steps) => throw new NotImplementedException();

    public void StopRoutine(Routine routine) => throw new NotImplementedException();

    public void Destroy() => throw new NotImplementedException();
}

/// <summary>What a routine can yield to wait for something.</summary>
public abstract class Wait
{
    /// <summary>Asked once a frame.</summary>
    public abstract bool KeepWaiting { get; }
}

/// <summary>A running stepped routine.</summary>
public sealed class Routine
{
    public bool Done { get; internal set; }
}
