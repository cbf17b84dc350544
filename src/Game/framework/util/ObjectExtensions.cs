using System.Numerics;
using Engine;

namespace QvUtil;

public static partial class ExtensionMethod
{
    /// <summary>Distance of the cameras that show scene objects over the virtual screen.</summary>
    const float CameraDistance = 1499.9077f;

    /// <summary>Moves the object and all below it to a render layer.</summary>
    public static void SetLayerAll(this SceneObject item, Qv.Layer layer)
    {
        item.Layer = (int)layer;
        foreach (var child in item.Children) child.SetLayerAll(layer);
    }

    public static void SetSortingLayerAll(this SceneObject item, string name)
    {
        if (item.Get<Renderer>() is { } renderer) renderer.SortingLayer = name;
        foreach (var child in item.Children) child.SetSortingLayerAll(name);
    }

    /// <summary>Under a new parent, at its origin.</summary>
    public static void SetParentOrigin(this SceneObject? item, SceneObject? parent)
    {
        Qv.EngineEx.SetParent(item, parent);
        if (item is { Destroyed: false } && parent is { Destroyed: false }) item.LocalPosition = Vector3.Zero;
    }

    /// <summary>Takes the mark of a copy from the object's name.</summary>
    public static void RemoveClone(this SceneObject item) =>
        item.Name = item.Name.Replace("(Clone)", "", StringComparison.Ordinal);

    /// <summary>Makes the camera show scene objects in virtual units at depth 0.</summary>
    public static void Resize(this Camera camera)
    {
        camera.Orthographic = false;
        camera.OrthographicSize = Qv.Graphic.ScreenH / 2;
        camera.FieldOfView = MathF.Atan2(Qv.Graphic.ScreenH / 2, CameraDistance) * 360 / MathF.PI;
        camera.Near = 1;
        camera.Far = 6000.631f;
        camera.Object.LocalPosition = new(0, 0, -CameraDistance);
    }

    public static TransformValue CopyValue(this SceneObject item) =>
        new(item.LocalPosition, item.LocalRotation, item.LocalScale);

    public static void SetValue(this SceneObject item, TransformValue value)
    {
        item.LocalPosition = value.Pos;
        item.LocalRotation = value.Rot;
        item.LocalScale = value.Scale;
    }

    /// <summary>Absent or destroyed.</summary>
    public static bool IsNull(this SceneObject item) => item is not { Destroyed: false };
}
