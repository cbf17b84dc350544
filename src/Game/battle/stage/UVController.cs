using Engine;

/// <summary>Chooses the texture of a quad and the part of it that the quad shows.</summary>
public sealed class UVController : Component
{
    MeshRenderer renderer_;

    public void SetUv(float x, float y, float w, float h)
    {
        foreach (ref var corner in renderer_.Mesh!.Vertices.AsSpan())
        {
            corner.U = corner.X < 0 ? x : x + w;
            corner.V = corner.Y < 0 ? y : y + h;
        }
    }

    /// <summary>Shows the texture of the atlas's first sprite.</summary>
    public void SetAtlas(Qv.Atlas atlas)
    {
        renderer_.OwnMaterial!.MainTexture = atlas[0].Tex;
        renderer_.OwnMaterial.AlphaTexture = atlas[0].TexA;
    }

    protected override void OnCreate()
    {
        renderer_ = Object.Get<MeshRenderer>()!;
        // All copies of a template share one mesh, so this quad needs one of its own.
        var shared = renderer_.Mesh!;
        renderer_.Mesh = new()
        {
            Vertices = [.. shared.Vertices],
            VertexCount = shared.VertexCount,
            Triangles = shared.Triangles,
            TriangleIndexCount = shared.TriangleIndexCount,
        };
    }
}
