namespace Engine;

/// <summary>
/// Draws its scene object. Renderers of one camera draw by sorting layer, then order, then distance, far first.
/// </summary>
public abstract class Renderer : Component
{
    /// <summary>"Back" lies behind "Default".</summary>
    public string SortingLayer = "Default";

    public int SortingOrder;

    /// <summary>
    /// Shared with others; change a copy of it (<see cref="OwnMaterial"/>) to change one renderer only.
    /// </summary>
    public Material? SharedMaterial;

    Material? own;

    /// <summary>This renderer's own copy of the shared material, made at the first use.</summary>
    public Material? OwnMaterial
    {
        get => own ??= SharedMaterial == null ? null : new Material(SharedMaterial);
        set => own = value;
    }

    protected Material? Drawn => own ?? SharedMaterial;

    /// <summary>Called by a camera that sees this object.</summary>
    protected internal abstract void Render(Camera camera);
}
