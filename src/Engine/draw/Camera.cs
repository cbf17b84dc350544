using System.Numerics;

namespace Engine;

public enum ClearFlags
{
    ColorAndDepth,
    Depth,
    Nothing,
}

/// <summary>Shows the scene objects on its render layers, then whatever <see cref="AfterRender"/> draws. Lower depths first; equal depths by <see cref="Order"/>, then by age.</summary>
public sealed class Camera : Component
{
    public float Depth;
    public int Order;
    public ClearFlags Clear;
    public Color Background = Color.Black;

    /// <summary>One bit for each of the 32 render layers.</summary>
    public uint CullingMask = uint.MaxValue;

    public bool Orthographic;

    /// <summary>Half the height seen by an orthographic camera.</summary>
    public float OrthographicSize = 5;

    /// <summary>Vertical angle of a perspective camera in degrees.</summary>
    public float FieldOfView = 60;

    public float Near = .3f;
    public float Far = 1000;

    /// <summary>Drawing with this camera's view, projection and depth buffer; <see cref="Graphics"/> works only in here.</summary>
    public event Action AfterRender;

    /// <summary>View and projection in one, for row vectors.</summary>
    public Matrix4x4 ViewProjection => throw new NotImplementedException();

    /// <summary>Device pixels, origin at the bottom left; z is the distance from the camera.</summary>
    public Vector3 WorldToScreen(Vector3 world) => throw new NotImplementedException();

    public Vector3 ScreenToWorld(Vector3 screen) => throw new NotImplementedException();

    internal void DrawAfter() => AfterRender?.Invoke();
}
