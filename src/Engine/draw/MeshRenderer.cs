namespace Engine;

/// <summary>Shows a mesh with the pose of its object.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh;

    protected internal override void Render(Camera camera)
    {
        if (Mesh == null || Drawn == null) return;
        Graphics.SetPass(Drawn, 0);
        Graphics.DrawMesh(Mesh, Object.World, Drawn.Shift);
    }
}
