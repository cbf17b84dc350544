using System.Numerics;

namespace Engine;

/// <summary>
/// Root of toolkit objects: their local units are virtual screen units (1920 x 1080, centre 0 0, y up) through its
/// camera.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>
    /// Without one the objects lie on the virtual screen itself, which a window of another shape widens or heightens.
    /// </summary>
    public Camera? Camera;

    /// <summary>Canvases with a higher order get a touch first.</summary>
    public int Order;

    /// <summary>The canvas above an object, or null.</summary>
    internal static Canvas? Above(SceneObject? place)
    {
        for (; place != null; place = place.Parent)
            if (place.Get<Canvas>() is { } canvas) return canvas;
        return null;
    }

    /// <summary>Place in the world that a point in device pixels shows, at the depth of an object.</summary>
    internal static Vector3 ToWorld(SceneObject place, float x, float y)
    {
        if (Above(place)?.Camera is not { } camera)
        {
            var unit = Unit;
            return new((x - Window.Width / 2f) * unit, (y - Window.Height / 2f) * unit, place.Position.Z);
        }
        return camera.ScreenToWorld(new(x, y, camera.WorldToScreen(place.Position).Z));
    }

    /// <summary>Device pixels of a place in the world.</summary>
    internal static Vector2 ToScreen(SceneObject place, Vector3 world)
    {
        if (Above(place)?.Camera is not { } camera)
            return new Vector2(world.X, world.Y) / Unit + new Vector2(Window.Width, Window.Height) / 2;
        var point = camera.WorldToScreen(world);
        return new(point.X, point.Y);
    }

    /// <summary>
    /// Whether a point in device pixels lies on the 1920 x 1080 units, not in a band beside them. A pixel at the edge may
    /// belong to both.
    /// </summary>
    internal static bool Shows(float x, float y) =>
        MathF.Abs(x - Window.Width / 2f) * Unit <= 960 + Unit && MathF.Abs(y - Window.Height / 2f) * Unit <= 540 + Unit;

    /// <summary>Virtual units in a device pixel.</summary>
    internal static float Unit => Math.Max(1920f / Window.Width, 1080f / Window.Height);
}
