using System.Numerics;

namespace Engine;

/// <summary>What a camera sets up before anything of it is drawn.</summary>
internal struct DrawView
{
    public Matrix4x4 ViewProjection;
    public ClearFlags Clear;
    public Color Background;
}
