using System.Numerics;

namespace Engine;

/// <summary>What a camera sets before anything that it shows is drawn.</summary>
internal struct DrawView
{
    public Matrix4x4 ViewProjection;
    public ClearFlags Clear;
    public Color Background;
}
