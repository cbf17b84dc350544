namespace Engine;

/// <summary>Triangles that may change every frame.</summary>
public sealed class Mesh
{
    public Vertex[] Vertices = [];
    public int VertexCount;
    public ushort[] Triangles = [];
    public int TriangleIndexCount;
}
