using System.Numerics;

namespace Engine;

/// <summary>
/// Shows the scene objects on its render layers, then whatever <see cref="AfterRender"/> draws. Lower depths first;
/// equal depths by <see cref="Order"/>, then by age.
/// </summary>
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

    /// <summary>
    /// Drawing with this camera's view, projection and depth buffer; <see cref="Graphics"/> works only in here.
    /// </summary>
    public event Action? AfterRender;

    /// <summary>View and projection in one, for row vectors.</summary>
    public Matrix4x4 ViewProjection => View * Projection;

    /// <summary>Device pixels, origin at the bottom left; z is the distance from the camera.</summary>
    public Vector3 WorldToScreen(Vector3 world)
    {
        var seen = Vector3.Transform(world, View);
        var half = HalfView(seen.Z);
        return new((seen.X / half.X + 1) / 2 * Window.Width, (seen.Y / half.Y + 1) / 2 * Window.Height, seen.Z);
    }

    public Vector3 ScreenToWorld(Vector3 screen)
    {
        var half = HalfView(screen.Z);
        var seen = new Vector3(
            (screen.X / Window.Width * 2 - 1) * half.X, (screen.Y / Window.Height * 2 - 1) * half.Y, screen.Z);
        return Vector3.Transform(seen, Object.Rotation) + Object.Position;
    }

    /// <summary>The ray that begins at the camera and goes through a device pixel.</summary>
    public Ray ScreenToRay(float x, float y)
    {
        var origin = ScreenToWorld(new(x, y, 0));
        return new(origin, Vector3.Normalize(ScreenToWorld(new(x, y, Far)) - origin));
    }

    internal void DrawAfter() => AfterRender?.Invoke();

    /// <summary>World to camera: x right, y up, z the way it looks.</summary>
    Matrix4x4 View =>
        Matrix4x4.CreateTranslation(-Object.Position)
        * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Object.Rotation));

    /// <summary>Maps depths to -1 to 1, as OpenGL expects them.</summary>
    Matrix4x4 Projection
    {
        get
        {
            var half = HalfView(1);
            var depth = Far - Near;
            return Orthographic
                ? new(1 / half.X, 0, 0, 0, 0, 1 / half.Y, 0, 0, 0, 0, 2 / depth, 0, 0, 0, -(Far + Near) / depth, 1)
                : new(1 / half.X, 0, 0, 0, 0, 1 / half.Y, 0, 0, 0, 0, (Far + Near) / depth, 1, 0, 0,
                    -2 * Far * Near / depth, 0);
        }
    }

    /// <summary>Half the width and height seen at a distance.</summary>
    Vector2 HalfView(float distance)
    {
        var height = Orthographic ? OrthographicSize : MathF.Tan(FieldOfView * MathF.PI / 360) * distance;
        return new(height * Window.Width / Window.Height, height);
    }
}
