using System.Numerics;

namespace Engine;

/// <summary>A named node of the scene with a pose, a render layer and components.</summary>
public sealed class SceneObject
{
    public SceneObject(string name = "", SceneObject parent = null) => throw new NotImplementedException();

    public string Name { get; set; }

    /// <summary>Its own switch; an inactive parent hides it too.</summary>
    public bool Active { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Active with all its parents.</summary>
    public bool Visible => throw new NotImplementedException();

    public bool Static { get; set; }

    /// <summary>Render layer 0 to 31.</summary>
    public int Layer { get; set; }

    public SceneObject Parent => throw new NotImplementedException();

    /// <summary>In drawing order: the last one is in front.</summary>
    public IReadOnlyList<SceneObject> Children => throw new NotImplementedException();

    public Vector3 LocalPosition { get; set; }
    public Quaternion LocalRotation { get; set; } = Quaternion.Identity;
    public Vector3 LocalScale { get; set; } = Vector3.One;
    public Vector3 Position { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Quaternion Rotation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Local to world, for row vectors.</summary>
    public Matrix4x4 World => throw new NotImplementedException();

    /// <summary>Size of the rectangle of toolkit objects; 0 for all others.</summary>
    public Vector2 Size { get; set; }

    public T Add<T>() where T : Component, new() => throw new NotImplementedException();

    public T Get<T>() where T : class => throw new NotImplementedException();

    /// <summary>The first one on this object or below it.</summary>
    public T GetInChildren<T>() where T : class => throw new NotImplementedException();

    public IReadOnlyList<Component> Components => throw new NotImplementedException();

    /// <summary>Null puts it at the root of the scene.</summary>
    public void SetParent(SceneObject parent, bool keepWorldPose = true) => throw new NotImplementedException();

    /// <summary>A child by path, such as "A/B/C"; null when there is none.</summary>
    public SceneObject Find(string path) => throw new NotImplementedException();

    /// <summary>In front of its siblings.</summary>
    public void MoveToLast() => throw new NotImplementedException();

    public void SetSiblingIndex(int index) => throw new NotImplementedException();

    /// <summary>Lives on when the scene changes.</summary>
    public void KeepOverScenes() => throw new NotImplementedException();

    /// <summary>Goes at the end of the frame, with all below it.</summary>
    public void Destroy() => throw new NotImplementedException();

    /// <summary>True from the call of <see cref="Destroy"/> on.</summary>
    public bool Destroyed { get; private set; }

    /// <summary>A copy with all components and children; its name gets "(Clone)".</summary>
    public SceneObject Clone(SceneObject parent = null) => throw new NotImplementedException();
}
