using System.Reflection;

namespace Engine;

/// <summary>
/// Copies an object tree: poses, components with their public fields and automatic properties. Event handlers stay with
/// the original.
/// </summary>
internal static class SceneCopy
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
        | BindingFlags.DeclaredOnly;

    static readonly Dictionary<Type, FieldInfo[]> fields = [];

    public static SceneObject Of(SceneObject original, SceneObject? parent)
    {
        var twins = new Dictionary<object, object>();
        var root = Tree(original, parent, twins);
        root.Name += "(Clone)";
        var made = new List<Component>();
        foreach (var (from, to) in twins)
            if (to is Component copy)
            {
                Fill((Component)from, copy, twins);
                made.Add(copy);
            }
        made.ForEach(SceneObject.Begin);
        return root;
    }

    static SceneObject Tree(SceneObject from, SceneObject? parent, Dictionary<object, object> twins)
    {
        var to = new SceneObject(from.Name, parent)
        {
            Active = from.Active,
            Static = from.Static,
            Layer = from.Layer,
            LocalPosition = from.LocalPosition,
            LocalRotation = from.LocalRotation,
            LocalScale = from.LocalScale,
            Size = from.Size,
        };
        twins[from] = to;
        foreach (var component in from.Components)
        {
            if (component.Destroyed) continue;
            var copy = (Component)Activator.CreateInstance(component.GetType(), true)!;
            to.Attach(copy);
            twins[component] = copy;
        }
        foreach (var child in from.Children)
            if (!child.Destroyed) Tree(child, to, twins);
        return to;
    }

    static void Fill(Component from, Component to, Dictionary<object, object> twins)
    {
        foreach (var field in FieldsOf(from.GetType()))
        {
            var value = field.GetValue(from);
            field.SetValue(to, value switch
            {
                null => null,
                Array array => array.Clone(),
                SceneObject or Component => twins.GetValueOrDefault(value, value),
                _ => value,
            });
        }
        to.CopyFrom(from);
    }

    static FieldInfo[] FieldsOf(Type type)
    {
        if (fields.TryGetValue(type, out var known)) return known;
        var found = new List<FieldInfo>();
        for (var at = type; at != typeof(Component); at = at.BaseType!)
            found.AddRange(at.GetFields(Own)
                .Where(field =>
                    !field.IsInitOnly
                        && !typeof(Delegate).IsAssignableFrom(field.FieldType)
                        && (field.IsPublic || IsOpenProperty(at, field.Name))));
        return fields[type] = [.. found];
    }

    /// <summary>Whether the field stands behind an automatic property that anybody may set.</summary>
    static bool IsOpenProperty(Type type, string field) =>
        field.StartsWith('<') && type.GetProperty(field[1..field.IndexOf('>')], Own)?.SetMethod is { IsPublic: true };
}
