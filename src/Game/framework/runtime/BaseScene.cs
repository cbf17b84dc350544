namespace Qv;

/// <summary>Base of a scene's own logic, on one of the scene's root objects.</summary>
public class BaseScene : Engine.Component
{
    /// <summary>The scene's start hook has run.</summary>
    public bool Running { get; private set; }

    /// <summary>It takes touches.</summary>
    public virtual bool Listens => true;

    /// <summary>Once a frame while the scene is the current one.</summary>
    public virtual void UpdateMain() { }

    protected override void OnUpdate() => Running = true;
}
