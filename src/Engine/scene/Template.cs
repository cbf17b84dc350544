namespace Engine;

/// <summary>An object tree that can be copied as often as needed.</summary>
public sealed class Template
{
    /// <summary>The function builds the tree below a new root object of this name.</summary>
    public Template(string name, Action<SceneObject> build)
    {
        Name = name;
        this.build = build;
    }

    readonly Action<SceneObject> build;

    public string Name { get; }

    /// <summary>A copy named with "(Clone)" at its end.</summary>
    public SceneObject Create(SceneObject? parent = null)
    {
        var root = new SceneObject(Name + "(Clone)", parent);
        build(root);
        return root;
    }
}
